/*
 * Shows a city's road works, filtered by a district that the user picks. The owner places the
 * element and passes the city's answer to show(); each new answer or choice leads to draw(), which
 * filters the works again. Opening a row tells the owner, keeps the district and the notice as
 * params and goes to the detail screen. A list built later starts from the district that was kept.
 */
import './RoadWorkList.css';
import { html, nothing, render } from 'lit-html';
import { MobileConstants_ } from '../../settings';
import { clientFactory } from '../core/MyFactoryImpl';
import { MListBox } from '../core/ui/form/MListBox';
import { widgetListItem } from '../core/ui/form/widgetListItem';
import { icon } from '../core/ui/icons';
import { PullList } from '../core/ui/list/PullList';
import { XxgzPlace } from '../places';
import { districtParam, roadWorkParam } from './params';
import { districtOf, isNew, periodOf, type RoadWork, readRoadWorks } from './roadWorks';

/**
 * Both label and value of the extra choice; draw() lets every work through when it is selected.
 */
const all = '全部';

interface RoadWorkListOptions {
  /** Offers the whole city as well, and remembers each choice, not only one that led to a notice. */
  readonly offersAll?: boolean;
  readonly empty: string;
  /** Before a notice opens. */
  readonly onOpen: (list: RoadWorkList) => void;
}

/** The road works of a district that the user chooses. It stays as it is while a notice is read. */
export class RoadWorkList {
  readonly element = document.createElement('div');
  private readonly options: RoadWorkListOptions;
  private readonly district: MListBox;
  private readonly list: PullList;
  /** Null until the city has answered. */
  private works: readonly RoadWork[] | null = null;

  constructor(options: RoadWorkListOptions) {
    // The whole city comes last, so a district has the same index with or without it.
    const names = [...MobileConstants_.districts.split(','), ...(options.offersAll ? [all] : [])];
    const last = clientFactory.getParam(districtParam) ?? 0;
    this.options = options;
    this.list = new PullList({ empty: options.empty, rowsClass: 'RoadWorkList_rows' });
    this.district = new MListBox({
      title: '区域',
      items: names.map((name) => [name, name]),
      onChange: () => this.onDistrict(),
    });
    // The kept index may come from a list that offers the whole city. With three districts that
    // choice is 3, which is out of range in a list without it, so the first district is taken.
    this.district.setSelectedIndex(last < names.length ? last : 0);
    this.element.className = 'column';
    this.draw();
  }

  show(answer: readonly string[]): void {
    this.works = readRoadWorks(answer);
    this.draw();
  }

  private draw(): void {
    const chosen = this.district.getSelectedValue();
    // Null and empty differ: before the answer no list is drawn at all, while a district without
    // works still draws the list, with no rows.
    const works = this.works?.filter((work) => chosen === all || districtOf(work) === chosen);
    render(
      html`<div class="RoadWorkList_district">${widgetListItem(this.district)}</div>
        ${works ? html`<div class="RoadWorkList_list">${this.list.show(works, (work) => this.row(work))}</div>` : nothing}`,
      this.element,
    );
  }

  private row(work: RoadWork) {
    return html`<button class="RoadWorkList_row" @click=${() => this.open(work)}>
      <span class="texts">
        <span class="line"><b class="ellipsis">${work.title}</b>${isNew(work) ? html`<i role="img" aria-label="新"></i>` : nothing}</span>
        <small>${periodOf(work)}</small>
      </span>
      ${icon.chevronRight}
    </button>`;
  }

  private onDistrict(): void {
    if (this.options.offersAll) this.keepDistrict();
    this.draw();
    // The rows are now another district's, so the old scroll position means nothing.
    this.list.panel.element.scrollTop = 0;
  }

  private open(work: RoadWork): void {
    this.options.onOpen(this);
    this.keepDistrict();
    // The notice is put down before goTo, so that it is there when the detail screen asks for it.
    clientFactory.putParam(roadWorkParam, work);
    clientFactory.placeController.goTo(new XxgzPlace('SetupLimitDetailView'));
  }

  private keepDistrict(): void {
    clientFactory.putParam(districtParam, this.district.selectedIndex);
  }
}
