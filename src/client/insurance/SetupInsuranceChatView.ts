/*
 * Runs a chat with one manager: it picks the partner, draws the messages and fetches newer ones
 * every five seconds. initForUser takes the manager from a page parameter or, through openOwnChat,
 * from the session; either way openChat builds the list and the input box and starts polling. The
 * first load and the polls share fetch, whose isFetching flag keeps a poll from starting while
 * another request runs. Messages are received into the ManagerChat, and MessagesEvent makes the
 * list redraw. Unsent text is kept per chat and user and put back when the chat opens.
 */
import { html } from 'lit-html';
import { shell } from '../../platform/shell';
import type { Insureuser } from '../../shared/model/insurance/Insureuser';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { ask } from '../core/calls';
import { ChatList } from '../core/chat/ChatList';
import { LoginEvent, MessagesEvent } from '../core/events';
import { handleFailure } from '../core/MyAsyncCallback';
import { MySession } from '../core/MySession';
import { keepLine, loadLine } from '../core/session/advices';
import { loadHeadImage } from '../core/session/loadHeadImage';
import { showActionSheet } from '../core/ui/dialog/actionSheet';
import type { MTextBox } from '../core/ui/form/MTextBox';
import { noDataWidget } from '../core/ui/list/noDataWidget';
import { waitingPanel } from '../core/ui/view/waitingPanel';
import { InsurancePlace } from '../places';
import { ChatInput } from './ChatInput';
import { chatEntries } from './chatEntries';
import { FullPicture } from './chatRows';
import { resend, sendPicture, sendText } from './chatSending';
import { icon } from './icons';
import { ManagerChat } from './ManagerChat';
import { MyInsuranceUserView } from './MyInsuranceUserView';
import { noManagerPanel } from './noManagerPanel';
import { tell, weakNetwork } from './notices';
import { backToChatParam, chatPanelParam, currentManagerParam, fromNearbyParam, insureUserParam } from './params';
import { touchPosition } from './position';

/**
 * In milliseconds, between two polls; a poll that finds a request running is dropped, not queued.
 */
const pollInterval = 5000;

/** The chat with one account manager: the user's own, or one chosen from a list. */
export class SetupInsuranceChatView extends MyInsuranceUserView {
  private manager: Insureuser | undefined;
  private chat: ManagerChat | undefined;
  private list: ChatList | undefined;
  private input: ChatInput | undefined;
  /**
   * Keeps the waiting panel up until withAccountManager has called back, as before that a missing
   * manager proves nothing.
   */
  private isWaitingForManager = true;
  private isFetching = false;
  private hasPollFailed = false;

  override getTitle() {
    const { manager } = this;
    if (!manager) return '客户经理';
    const name = manager.displyName ?? '';
    return manager.id === MySession.accountManager?.id ? html`客户经理<small>${name}</small>` : name;
  }

  override init(): void {
    this.setBackText('车辆保险');
    super.init();
  }

  protected override initForUser(): void {
    if (shell.device.model.toUpperCase().startsWith('M')) this.every(2000, touchPosition);
    // Back closes an open input panel first; the next press leaves the chat.
    this.onBack(() => (this.input?.isOpen ? this.input.setOpen(false) : this.backPanel.goBack()));
    this.atEnd(() => FullPicture.hide());
    const partner = this.param(insureUserParam);
    const { accountManager, accountManagerLoaded } = MySession;
    // After a reload nobody knows yet whether the user has a manager: the chat that was open goes on.
    if (partner && (this.param(fromNearbyParam) || accountManager || !accountManagerLoaded)) this.openChat(partner);
    else this.openOwnChat();
    // The title tells whether it is the user's own manager.
    if (!accountManagerLoaded) this.withAccountManager(() => this.draw());
  }

  protected override userContent() {
    if (this.list) return html`${this.list.element}`;
    if (this.isWaitingForManager) return waitingPanel;
    // The wait is over and still nothing is loaded: that is a lost network, not a user without a
    // manager, so a retry is offered.
    if (!MySession.accountManagerLoaded) return noDataWidget(weakNetwork, 'offline', () => this.openOwnChat());
    return noManagerPanel('您还未绑定客户经理,去"附近"看看吧!');
  }

  protected override footer() {
    return html`${this.input?.element}`;
  }

  protected override fileInput(): void {
    if (this.chat) keepLine(this.chat.name, this.userId, this.input!.textBox.getText());
  }

  private openOwnChat(): void {
    this.withAccountManager(() => {
      this.isWaitingForManager = false;
      // Opening twice would start a second poll and a second set of listeners, so an existing list
      // stops it.
      if (MySession.accountManager && !this.list) this.openChat(MySession.accountManager);
      this.draw();
    });
  }

  private openChat(manager: Insureuser): void {
    // Used up here, so that a later visit doesn't take its partner for one chosen nearby.
    this.putParam(fromNearbyParam, null);
    const chat = ManagerChat.between(this.userId, manager.id ?? -1);
    const source = {
      entries: () =>
        chatEntries(chat, manager, (message) => this.canSend() && resend(chat, message, this.input!.textBox)),
      // Names the list declared below, so it must not be called while that list is being built.
      showOlderMessages: () => list.showOlder(),
    };
    const kept = this.param(chatPanelParam);
    // Compared by identity, so a kept list is reused just for the very same ManagerChat object.
    const isKept = kept?.about === chat;
    // A kept list gets a new source, since its old one calls into the view that built it.
    const list: ChatList = isKept
      ? Object.assign(kept!, { source })
      : new ChatList(chat, source, { pageSize: 20, reach: 75, empty: '还没有消息，向客户经理问个好吧' });
    this.manager = manager;
    this.chat = chat;
    this.list = list;
    this.putParam(chatPanelParam, list);
    const input: ChatInput = new ChatInput({
      onSend: () => this.canSend() && this.sendText(chat, input.textBox),
      onPicture: () => this.offerPictures(chat),
      onEnquiry: () => this.openEnquiry(manager),
    });
    input.textBox.setText(loadLine(chat.name, this.userId));
    this.input = input;
    this.setHeaderRightWidget(
      html`<button aria-label="客户经理详情" @click=${() => this.openDetail(manager)}>${icon.user}</button>`,
    );
    // load runs up to its first await at once, so when online isLoading is already set as the next
    // line updates the list. A kept list is left to the polls.
    if (!isKept) this.load(chat, list);
    list.update();
    this.on(MessagesEvent, ({ about }) => about === chat.name && list.update());
    this.every(pollInterval, () => void this.poll(chat));
    const loadPicture = () => loadHeadImage(() => list.update());
    loadPicture();
    this.on(LoginEvent, loadPicture);
  }

  private async load(chat: ManagerChat, list: ChatList): Promise<void> {
    const fail = () => tell(chat.messages.length ? '查询失败,请重试' : weakNetwork);
    list.isLoading = true;
    if (this.checkOnline()) await this.fetch(chat, fail);
    list.isLoading = false;
    list.update();
  }

  /** A lost network is told once: a dialog every five seconds would keep the user from reading. */
  private async poll(chat: ManagerChat): Promise<void> {
    if (this.isFetching || !MySession.loginUser) return;
    // With failures at 5, 10 and 15 seconds, handleFailure runs for the first alone; hasPollFailed
    // stops the others until a poll succeeds and clears it.
    const answer = await this.fetch(chat, (failure) => this.hasPollFailed || handleFailure(failure));
    this.hasPollFailed = !answer;
  }

  private async fetch(chat: ManagerChat, fail: (failure: unknown) => void) {
    this.isFetching = true;
    const answer = await ask(chat.fetchNewer(), { keep: (messages) => chat.receive(messages), fail });
    this.isFetching = false;
    return answer;
  }

  private sendText(chat: ManagerChat, box: MTextBox): void {
    sendText(chat, box);
    // Files what the box holds after sending, so that the kept line matches it.
    this.fileInput();
  }

  private offerPictures(chat: ManagerChat): void {
    const from = (source: 'camera' | 'library', label: string) => () => {
      AnalyticsUtil.trackEventChecked('客户经理', '点击', label);
      if (this.canSend()) sendPicture(chat, source);
    };
    showActionSheet([
      { text: '拍照', onTap: from('camera', '照相') },
      { text: '从相册中选择', onTap: from('library', '相册') },
    ]);
  }

  private openEnquiry(manager: Insureuser): void {
    this.putParam(currentManagerParam, manager);
    this.goTo(new InsurancePlace('SetupInsuranceEnquiryView'));
  }

  private openDetail(manager: Insureuser): void {
    this.putParam(backToChatParam, true);
    this.putParam(fromNearbyParam, true);
    this.putParam(insureUserParam, manager);
    this.goTo(new InsurancePlace('SetupAccountManagerDetailView'));
  }

  private canSend(): boolean {
    // Login is checked first; without it the network isn't looked at.
    return this.checkLogin() && this.checkOnline();
  }
}
