/*
 * Lists the outlets by district, each as a question that unfolds to its details. The view starts
 * with the stored list or, when there is none, with the built-in one, and only the latter makes
 * `onLoad` ask the server. A failed request is passed over and the built-in list stays.
 */
import { html } from 'lit-html';
import { ETCYywdEnum } from '../../shared/_enum/ETCYywdEnum';
import { EtcYywd, loadOutlets, saveOutlets } from '../../store/EtcYywdInfo';
import { ask, ignore } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { noDataWidget } from '../core/ui/list/noDataWidget';
import { richText } from '../core/ui/richText';
import { PhoneView } from '../core/ui/view/PhoneView';
import { present } from '../core/util/present';
import { QuestionWidget, questionList } from '../help/common/QuestionWidget';

/**
 * Brought into the shape of fetched outlets, so both are drawn the same way.
 */
const builtInOutlets = ETCYywdEnum.values.map(
  ({ district, title, address, phoneText }) =>
    new EtcYywd({ type: district, problem: title, answer: `${address}<br/>${phoneText}` }),
);

/** Where toll-card business is done, by district. */
export class SetupEtcYywdView extends PhoneView {
  private outlets = loadOutlets() ?? builtInOutlets;

  override getTitle() {
    return '营业网点';
  }

  override init(): void {
    this.setBackText('ETC');
    super.init();
  }

  override async onLoad(): Promise<void> {
    super.onLoad();
    // Compares the array itself, not its content: any stored list counts as present, even an empty
    // one.
    if (this.outlets !== builtInOutlets) return;
    const found = await ask(fetchOutlets(), { keep: saveOutlets, fail: ignore });
    if (!found) return;
    this.outlets = found.value;
    this.draw();
  }

  protected override content() {
    const { outlets } = this;
    if (!outlets.length) return noDataWidget('暂未有相关信息');
    // A `Set` keeps the order of first appearance, so the districts follow the list.
    const districts = [...new Set(outlets.map(({ type }) => type))];
    const rowsOf = (district: string | null) => outlets.filter(({ type }) => type === district).map(outletRow);
    return html`${districts.map((district) => questionList(rowsOf(district), district ?? ''))}`;
  }
}

async function fetchOutlets(): Promise<EtcYywd[]> {
  // A null answer becomes a failure and can't replace the outlets on screen.
  return present(await MyRPC.etc().getYywd()).map(
    ({ type, problem, answer }) => new EtcYywd({ type, problem, answer }),
  );
}

const outletRow = ({ problem, answer }: EtcYywd) => new QuestionWidget(richText(problem), () => richText(answer));
