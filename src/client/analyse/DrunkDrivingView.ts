/*
 * Shows last week's 酒驾 figures as a bar graph, the 醉驾 cases as one sum, and a fixed list of
 * penalties. onLoad asks for the two figures one after the other and draws after each answer, so
 * the graph doesn't wait for the sum. A figure without an answer is a dash; if the first request
 * fails, the second isn't sent and both dashes stay.
 */
import './DrunkDrivingView.css';
import { html } from 'lit-html';
import { ask } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { PhoneView } from '../core/ui/view/PhoneView';
import { DateTimeUtil } from '../core/util/DateTimeUtil';
import { barGraphPanel, lastWeekBars } from './barGraphPanel';
import type { Row } from './params';
import { simpleInfoView } from './simpleInfoView';

const penalties = [
  '1）饮酒后驾驶机动车的，记12分，罚2000元，并处暂扣驾驶证6个月 。',
  '2）饮酒后驾驶营运机动车的，记12分，罚5000元，并处拘留15日、吊销驾驶证、禁驾5年。',
  '3）因饮酒后驾驶机动车被处罚，再次饮酒后驾驶机动车的，记12分，罚2000元，并处拘留10日以下、吊销驾驶证。',
  '4）醉酒后驾驶机动车的，吊销驾驶证、禁驾5年。',
  '5）醉酒后驾驶营运机动车的，吊销驾驶证、禁驾10年、终生禁驾营运机动车。',
];

/** How many were caught driving after a drink, or drunk, in the city last week, and what it costs them. */
export class DrunkDrivingView extends PhoneView {
  /**
   * Taken once, so that the bars and the period above them belong to the same week even when
   * midnight passes while the screen is open.
   */
  private readonly today = new Date();
  /**
   * Null is "no answer yet" and gives the dash; an empty list is an answer and goes to the graph.
   */
  private drinkDays: readonly Row[] | null = null;
  private drunkCases: number | null = null;

  override getTitle() {
    return '违法分析';
  }

  override async onLoad(): Promise<void> {
    super.onLoad();
    const drink = await ask(MyRPC.analyse().queryJiuJiaStatistics('酒驾'), { wait: true });
    if (!drink) return;
    this.drinkDays = drink.value ?? [];
    this.draw();
    const drunk = await ask(MyRPC.analyse().queryJiuJiaStatistics('醉驾'));
    if (!drunk) return;
    // The rows themselves are counted: three rows give 3, and an answer without a value gives 0
    // rather than the dash.
    this.drunkCases = drunk.value?.length ?? 0;
    this.draw();
  }

  protected override content() {
    const { today, drinkDays, drunkCases } = this;
    const period = [0, 6]
      .map((weekday) => DateTimeUtil.format('MM月dd日', DateTimeUtil.weekdayOfLastWeek(today, weekday)))
      .join('-');
    const sum = drunkCases === null ? unknown : html`<p class="DrunkDriving_sum">共发生<b>${drunkCases}</b>宗醉驾!</p>`;
    return html`${simpleInfoView('一周酒驾统计', drinkDays ? barGraphPanel(lastWeekBars(drinkDays, today)) : unknown, period)}
      ${simpleInfoView('一周醉驾统计', sum, period)}
      ${simpleInfoView('醉酒驾车处罚', html`${penalties.map((line) => html`<p>${line}</p>`)}`)}`;
  }
}

const unknown = html`<p class="DrunkDriving_sum">-</p>`;
