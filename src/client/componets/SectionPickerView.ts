/*
 * Draws a sectioned list of radio buttons with a column of jump keys, and handles the choice.
 * `init` starts the fetch through the subclass's `loadSections`, and its result is drawn by
 * `content`. A tap updates the mark, tells the subclass through `onChoice`, redraws and then
 * leaves the screen if an entry is marked.
 */
import './SectionPickerView.css';
import { html, nothing } from 'lit-html';
import type { CarBrandDetailInfo } from '../../shared/model/hljs/CarBrandDetailInfo';
import type { CarBrandInfo } from '../../shared/model/hljs/CarBrandInfo';
import { ask } from '../core/calls';
import { icon } from '../core/ui/icons';
import { noDataWidget } from '../core/ui/list/noDataWidget';
import { Fetched } from '../core/ui/view/Fetched';
import { PhoneView } from '../core/ui/view/PhoneView';

/** The user picks one entry of a long list in sections; the column at its edge jumps to a section. */
export abstract class SectionPickerView extends PhoneView {
  private readonly sections = new Fetched(
    () => ask(this.loadSections(), { wait: true }),
    () => this.draw(),
  );
  /**
   * Compared by identity, so the entries must remain the same objects between draws.
   */
  private marked: CarBrandDetailInfo | null = null;

  override init() {
    super.init();
    this.sections.load();
  }

  protected abstract loadSections(): Promise<readonly CarBrandInfo[] | null>;

  /** Null when the user takes the choice back. */
  protected abstract onChoice(entry: CarBrandDetailInfo | null): void;

  protected headingOf({ code }: CarBrandInfo): string | null {
    return code;
  }

  protected override content() {
    // The notice appears for null, for an empty list and when no section has an entry.
    return this.sections.show((sections) =>
      sections?.some(({ details }) => details?.length) ? this.list(sections) : noDataWidget('暂无可选择的内容'),
    );
  }

  private list(sections: readonly CarBrandInfo[]) {
    return html`<div class="sectionPicker">
      <div class="sections" role="radiogroup">${sections.map((section) => this.section(section))}</div>
      <nav>${sections.map(({ code }, at) => html`<button @click=${(event: Event) => jump(event, at)}>${code}</button>`)}</nav>
    </div>`;
  }

  /** One without entries stands there all the same, without height: its key leads to the next one. */
  private section(section: CarBrandInfo) {
    const entries = section.details ?? [];
    const row = (entry: CarBrandDetailInfo) =>
      html`<button role="radio" aria-checked=${entry === this.marked} @click=${() => this.onTap(entry, section)}>
        <span class="ellipsis">${entry.name}</span>${entry === this.marked ? icon.check : nothing}
      </button>`;
    return html`<section style="--rows: ${entries.length}" ?data-empty=${!entries.length}>
      <h2>${this.headingOf(section)}</h2>${entries.map(row)}
    </section>`;
  }

  private onTap(entry: CarBrandDetailInfo, { code, name }: CarBrandInfo): void {
    // The entry takes its section's code and name along, since `onChoice` gets the entry alone.
    Object.assign(entry, { parentCode: code, parentName: name });
    // A second tap on the marked entry clears it: `onChoice` gets null and the screen stays.
    this.marked = entry === this.marked ? null : entry;
    this.onChoice(this.marked);
    this.draw();
    // The choice has been handed over by now. The back panel steps in only when the history has no
    // earlier entry.
    if (this.marked && !this.clientFactory.goBack()) this.backPanel.goBack();
  }
}

function jump({ currentTarget }: Event, at: number): void {
  // Relies on the markup in `list`: the button's parent is the `nav`, and the element before it
  // holds the sections. Both come from the same array, so key 2 belongs to child 2; leaving out an
  // empty section would shift the later ones.
  const list = (currentTarget as Element).parentElement!.previousElementSibling!;
  list.scrollTop = (list.children[at] as HTMLElement).offsetTop;
}
