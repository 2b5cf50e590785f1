/*
 * Shows the user's reports as panels in a list that can be pulled for more. Opening the screen and
 * pulling the list run the same query: it needs a login, shows the stored records when offline,
 * finds the address of the photos if that is still unknown, and then asks for the list up to a
 * length that grows by ten after a non-empty answer. Such an answer is also stored under the
 * user's id, where the next query finds it.
 */
import { html } from 'lit-html';
import type { Ssprecord } from '../../shared/model/ssp/Ssprecord';
import { WebTransException } from '../../shared/rpc/WebTransException';
import { loadSsprecords, saveSsprecords } from '../../store/LocalSsprecordInfo';
import { ask } from '../core/calls';
import { showFailureDialog } from '../core/MyAsyncCallback';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { MyShellEventManager } from '../core/MyShellEventManager';
import { perUser } from '../core/session/perUser';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import { Toast } from '../core/ui/dialog/Toast';
import { PullList } from '../core/ui/list/PullList';
import { Fetched } from '../core/ui/view/Fetched';
import { PhoneView } from '../core/ui/view/PhoneView';
import { CameraPlace } from '../places';
import { juBaoPanel } from './juBaoPanel';

const pageSize = 10;
/** Under which address the server keeps the photos. */
const images = perUser(() => ({ base: null as string | null }));

/** The user's reports and what the police have made of them. */
export class SetupJBListView extends PhoneView {
  private readonly answer = new Fetched(
    () => this.query(),
    () => this.draw(),
  );
  private records: readonly Ssprecord[] = [];
  /** The server gives no pages, only the list up to a length. */
  private length = pageSize;
  private readonly list = new PullList({
    newer: () => this.answer.load().then(() => true),
    opensAtEnd: false,
    reach: 55,
    empty: '亲，您没有拍摄记录',
  });

  override getTitle() {
    return '拍摄记录';
  }

  override init() {
    super.init();
    this.onBack(() => this.clientFactory.goBackTo(new CameraPlace('SetupPwtServiceView')));
    this.answer.load();
  }

  protected override content() {
    const list = () => html`${this.list.show(this.records, (record) => juBaoPanel(record, images.base))}`;
    return this.records.length ? list() : this.answer.show(list);
  }

  private async query() {
    if (!this.checkLogin()) return;
    const { userId, phoneNo } = MySession.loginUser!;
    const stored = loadSsprecords(userId!);
    // Offline the stored reports are shown also without their photos.
    if (!MyShellEventManager.isOnline) return void this.show(stored ?? []);
    // Without the address the query ends here, before any records are asked for. Once found, it is
    // kept in `images` and not asked for again.
    if (images.base === null && !(await this.findImages())) return;
    const found = await ask(
      MyRPC.ssp().getSsprecord(String(userId), this.length, MySession.getCurrentRegionCode(), phoneNo),
      {
        wait: '信息加载中...',
        keep: (records) => records?.length && saveSsprecords(records, userId!),
        fail(failure) {
          if (!(failure instanceof WebTransException)) Dialogs.alert('系统提示', '你的网络好像有点问题,请重试!');
        },
      },
    );
    // After a failure the stored records are shown, or those already in view if none are stored.
    if (!found) this.show(stored ?? this.records);
    else if (found.value?.length) {
      // `stored` was read before the request, so it holds the former answer: with 10 stored, a
      // request for 20 that gives 10 again has found nothing further. Both counts are taken before
      // `show` filters.
      if (this.length > pageSize && found.value.length === stored?.length) Toast.make('没有更多的记录', 3000).show();
      this.length += pageSize;
      this.show(found.value);
    } else if (this.length === pageSize) this.show([]);
    return found;
  }

  private async findImages(): Promise<boolean> {
    const found = await ask(MyRPC.ssp().getSspRequestUrl(MySession.getCurrentRegionCode()), {
      keep: (address) => Object.assign(images, { base: address }),
      fail: showFailureDialog,
    });
    // An answer of null counts as a failure too, since no photo address can be built from it.
    return Boolean(found) && images.base !== null;
  }

  /**
   * Leaves out a record with null in one of these four fields, so the list may be shorter than the
   * answer.
   */
  private show(records: readonly Ssprecord[]): void {
    this.records = records.filter(
      ({ gatherTime, carNum, rname, typename }) => ![gatherTime, carNum, rname, typename].includes(null),
    );
    this.draw();
  }
}
