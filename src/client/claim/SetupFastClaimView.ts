/*
 * Lists the claim sites by distance for a signed-in user. Sites kept from an earlier answer can
 * show at once, while `query` fetches new ones and `locate` finds the phone. The two run
 * independently, and `rows` sorts by whatever position is known when it draws. A tap hands the
 * position and the site to the map screen.
 */
import './SetupFastClaimView.css';
import { html } from 'lit-html';
import type { Point } from '../../platform/map';
import { ServiceInfo } from '../../shared/_enum/ServiceInfo';
import type { ClaimDetail } from '../../shared/model/ClaimDetail';
import { FastClaimAddress, FastClaimAddressInfos, fastClaimStore } from '../../store/FastClaimAddressInfos';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { ask, ignore } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { findServiceName } from '../core/session/appServices';
import { removeNewServiceEntry } from '../core/session/badges';
import { noDataWidget } from '../core/ui/list/noDataWidget';
import { sectionTitle } from '../core/ui/list/sectionTitle';
import { siteRow } from '../core/ui/list/siteRow';
import { Fetched } from '../core/ui/view/Fetched';
import { PhoneView } from '../core/ui/view/PhoneView';
import { MyLocationInfo } from '../location/common/MyLocationInfo';
import { ClaimPlace, HomePlace, UserPlace, YcdzPlace } from '../places';
import { chosenSiteParam } from './params';
import { distanceText, listType, metresTo, pointOf, savedSites } from './sites';

const service = ServiceInfo.快撤理赔点告知;

/** Where drivers settle a small accident, the nearest site first. */
export class SetupFastClaimView extends PhoneView {
  /**
   * Fixed for the view's life, as it decides the title, the way back, which list the server is
   * asked for and which store is written.
   */
  private readonly type = listType();
  private sites = savedSites();
  private position: Point | null = null;
  private readonly answer = new Fetched(
    () => this.query(),
    () => this.draw(),
  );

  override getTitle() {
    return this.type === '3' ? '快撤理赔点' : (findServiceName(service.code) ?? service.name);
  }

  override init(): void {
    const isFromService = this.type === '3';
    if (isFromService) this.setBackText('快撤快赔');
    super.init();
    this.takeBack(() => this.goTo(isFromService ? new YcdzPlace('SetupYcdzServiceView') : new HomePlace()));
    if (!MySession.loginUser) {
      // Without a login no sites are asked for; the login screen comes instead.
      this.goToAfterLoading(new UserPlace('SetupLoginView'));
      return;
    }
    this.answer.load();
  }

  override onLoad(): void {
    super.onLoad();
    if (MySession.loginUser) this.locate();
  }

  protected override content() {
    return html`<p class="fastClaim_notice">对于“人未伤，车能动”的交通事故，为避免引发二次事故及交通阻塞，在<b>确保安全的情况下对事故现场进行拍照取证后</b>可双方协商前往“快撤理赔”服务点进行处理。</p>
      ${sectionTitle('快撤理赔点地址及联系方式')}
      ${this.sites.length ? this.rows() : this.answer.show(() => this.none())}`;
  }

  private rows() {
    // Sites without a known distance go last. The number is finite because two such sites must
    // differ by 0: Infinity minus Infinity would be NaN. Before the position is known this applies
    // to every site, and the stable sort keeps the order of `sites`.
    const last = Number.MAX_VALUE;
    const rows = this.sites
      .map((site) => ({ site, metres: metresTo(site, this.position) }))
      .sort((a, b) => (a.metres ?? last) - (b.metres ?? last))
      .map(({ site, metres }) =>
        siteRow({
          name: site.name,
          address: site.placeName,
          distance: distanceText(metres),
          onTap: () => this.open(site),
        }),
      );
    return html`<div class="card">${rows}</div>`;
  }

  private none() {
    return noDataWidget('暂无信息，请稍后刷新', 'empty', () => this.answer.load());
  }

  private open(site: FastClaimAddress): void {
    this.putParam(chosenSiteParam, [this.position, site]);
    AnalyticsUtil.trackEventChecked('快撤快赔', '点击', '快撤快赔-理赔点列表-理赔点详情-(59)');
    this.goTo(new ClaimPlace('SetupFastClaimAddressView'));
  }

  private async locate(): Promise<void> {
    const where = await MyLocationInfo.locateExactly(() => this.isActive);
    // Nothing is drawn here; the repeated check in `query` notices the position.
    this.position = where && pointOf(where);
  }

  private async query() {
    if (!this.checkLogin()) return;
    const { userId, phoneNo, currentVehicle } = MySession.loginUser!;
    const region = MySession.getCurrentRegionCode();
    const call = MyRPC.fastclaim().getClaimDetailList(phoneNo, currentVehicle?.hphm ?? null, this.type, region);
    // A null answer reaches `keepSites` as an empty list, so that method needs no null check of
    // its own.
    const found = await ask(call, { keep: (sites) => this.keepSites(userId!, sites ?? []), fail: ignore });
    // The position may come later than the answer. Every 3000 ms the callback looks for it: it
    // returns true while the position is missing, and draws the sorted rows once it is there.
    this.every(3000, () => {
      if (this.position) this.draw();
      return !this.position;
    });
    return found;
  }

  private keepSites(userId: number, found: readonly ClaimDetail[]): void {
    // Comes before the check for an empty answer, so that the entry is removed in that case too.
    removeNewServiceEntry(service.code);
    // An empty answer replaces neither the stored sites nor those on the screen.
    if (!found.length) return;
    const fastClaimAddressList = found.map((site) => new FastClaimAddress({ ...site }));
    // Saved by user and type, which is where `savedSites` looks, for this list as well as for the
    // map screen.
    fastClaimStore(userId, this.type).save(
      new FastClaimAddressInfos({ lastModified: new Date(), fastClaimAddressList }),
    );
    this.sites = fastClaimAddressList;
  }
}
