/*
 * Puts the terminal search on a screen of its own and calls `takeReplies` for a logged-in user, at
 * once if the messages are there, otherwise by looking for them every half second.
 */
import { html } from 'lit-html';
import { MySession } from '../core/MySession';
import { PhoneView } from '../core/ui/view/PhoneView';
import { TerminalMapSearch } from './TerminalMapSearch';
import { takeReplies } from './takeReplies';

/** The way to the map of the self-service terminals. */
export class SetupSearchTermialMapView extends PhoneView {
  private readonly search = new TerminalMapSearch();

  override getTitle() {
    return 'Tresko终端';
  }

  override init() {
    super.init();
    const { loginUser } = MySession;
    if (loginUser?.unreadMessages) takeReplies();
    else if (loginUser) this.every(500, () => MySession.loginUser?.unreadMessages && takeReplies());
  }

  protected override content() {
    return html`${this.search.element}`;
  }
}
