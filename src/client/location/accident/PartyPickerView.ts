/*
 * Shows a list of options and files the one tapped for the party that asked. The caller marks that
 * party by putting the text it now shows into its `asked` parameter; `init` marks the matching
 * option, `pick` writes the value to the `chosen` parameter at the same index, and `stop` clears
 * the marks.
 */
import { html } from 'lit-html';
import { MyShellEventManager } from '../../core/MyShellEventManager';
import { noDataWidget } from '../../core/ui/list/noDataWidget';
import { selectItem } from '../../core/ui/list/selectItem';
import { PhoneView } from '../../core/ui/view/PhoneView';
import type { Choice } from './flow';

interface Option<T> {
  readonly text: string;
  readonly value: T;
  /** For an entry that stands for "none". */
  readonly isNeverMarked?: boolean;
}

/** Picks one thing for the party that has asked. A lesson opens it for no party, and then nothing is filed. */
export abstract class PartyPickerView<T> extends PhoneView {
  protected abstract readonly choice: Choice<T>;
  protected abstract readonly options: readonly Option<T>[];
  private marked: Option<T> | undefined;

  override init(): void {
    const shown = this.choice.asked.map((asked) => this.param(asked)).findLast((text) => text !== null);
    this.marked = this.options.find(({ text, isNeverMarked }) => text === shown && !isNeverMarked);
    super.init();
    this.onNetwork({ onOnline: () => this.draw() });
  }

  /**
   * A mark left behind would make the next visit file its choice for this party too.
   */
  override stop(): void {
    super.stop();
    this.clientFactory.removeParams(...this.choice.asked);
  }

  protected override content() {
    if (!MyShellEventManager.isOnline) return noDataWidget('网络不给力', 'offline');
    if (!this.options.length) return noDataWidget('暂无信息');
    return html`<div class="card" role="radiogroup">
      ${this.options.map((option) => selectItem(option.text, option === this.marked, () => this.pick(option)))}
    </div>`;
  }

  private pick(option: Option<T>): void {
    const { asked, chosen } = this.choice;
    for (const [party, entry] of asked.entries()) {
      // An empty text also counts as asking: it comes from a party without a choice so far. This
      // has to run before `goBack`, since `stop` removes the marks that it reads.
      if (this.param(entry) !== null) this.putParam(chosen[party], option.value);
    }
    this.marked = option;
    this.draw();
    this.backPanel.goBack();
  }
}
