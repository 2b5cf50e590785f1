/*
 * Shows the inspection sites of the current city as unfolding rows, and builds the markup inside
 * them. A subclass supplies the heading and passes its sites to `showSites`, which filters them by
 * city, replaces the row map and redraws; `cityContent` then renders that map. `toInspectionSite`
 * runs earlier, turning a plain record into the form that `showSites` takes.
 */
import { html } from 'lit-html';
import { MapPoint } from '../../../shared/model/cb/MapPoint';
import { StaticMapUtil } from '../../../shared/util/StaticMapUtil';
import { InspectionSite } from '../../../store/InspectionSiteInfo';
import { noDataWidget } from '../../core/ui/list/noDataWidget';
import { richText } from '../../core/ui/richText';
import { QuestionWidget, questionList } from '../../help/common/QuestionWidget';
import { CityInfoView, isSameCity } from './CityInfoView';

/** The places of one city where something is done, each unfolding to its details. */
export abstract class SiteListView extends CityInfoView {
  protected abstract readonly heading: string;
  private rows: ReadonlyMap<string, QuestionWidget> = new Map();

  override stop() {
    super.stop();
    this.forgetCity();
  }

  protected override cityContent() {
    if (!this.rows.size) return html`${noDataWidget(`该城市暂无${this.heading}`, 'not-found')}`;
    return questionList([...this.rows.values()], this.heading);
  }

  /** A row that says what it said before stays, open as the user may have it. */
  protected showSites(sites: readonly InspectionSite[]): void {
    const rowOf = ({ title, content }: InspectionSite) => {
      // Title and content together are the key: records equal in both share one row, and a changed
      // phone number gives a new widget.
      const key = `${title}${content}`;
      return [key, this.rows.get(key) ?? new QuestionWidget(title ?? '', () => richText(content))] as const;
    };
    // The lookups in `rowOf` still read the old map, because the assignment comes after the new
    // one is built. Rows of another city drop out here.
    this.rows = new Map(sites.filter(({ area }) => isSameCity(area, this.city)).map(rowOf));
    this.draw();
  }
}

interface Site {
  readonly name: string | null;
  readonly city: string | null;
  readonly address: string | null;
  /** Longitude and latitude, joined by ",". */
  readonly position: string | null;
  readonly phone: string | null;
  readonly hours: string | null;
  /** Only where vehicles are inspected. */
  readonly vehicleKinds?: string | null;
}

/** The phone keeps a site with its finished markup. */
export function toInspectionSite({ name, city, address, position, phone, hours, vehicleKinds }: Site): InspectionSite {
  // An undefined value leaves its line out, while null keeps the label with nothing after it.
  const lines = Object.entries({ 检测类型: vehicleKinds, 工作时间: hours, 联系电话: phone, 详细地址: address })
    .filter(([, value]) => value !== undefined)
    .map(([label, value]) => `<p>${label}：<b>${asMarkup(value ?? '')}</b></p>`);
  return new InspectionSite({ area: city, title: name, content: lines.join('') + mapPicture(position) });
}

function mapPicture(position: string | null): string {
  const point = MapPoint.parse(position ?? '', ',');
  const address = point && StaticMapUtil.buildImageUrl(0, 0, point);
  return address ? `<img src="${asMarkup(address)}" alt="" style="width:100%;aspect-ratio:468/250">` : '';
}

/**
 * One pass escapes text for element content and double-quoted attributes alike: "A&B" becomes
 * "A&#38;B", and the new ampersand isn't escaped again.
 */
const asMarkup = (text: string) => text.replace(/[&<>"]/g, (mark) => `&#${mark.charCodeAt(0)};`);
