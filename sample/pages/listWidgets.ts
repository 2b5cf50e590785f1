import './listWidgets.css';
import { html } from 'lit-html';
import { MNumberTextBox } from '../../src/client/core/ui/MNumberTextBox';
import { noDataWidget } from '../../src/client/core/ui/noDataWidget';
import { notSupportedPanel } from '../../src/client/core/ui/notSupportedPanel';
import { PullList } from '../../src/client/core/ui/PullList';
import { RegisterButton } from '../../src/client/core/ui/RegisterButton';
import { tabBar } from '../../src/client/core/ui/tabBar';
import { ValidateCodeBox } from '../../src/client/core/ui/ValidateCodeBox';
import { widgetListItem } from '../../src/client/core/ui/widgetListItem';

const phone = new MNumberTextBox({ title: '手机号码', maxLength: 11, onInput: () => codeButton.resetToIdle() });
const smsCode = new MNumberTextBox({ title: '验证码', maxLength: 4 });
const codeButton = new RegisterButton({ help: 'REGISTER', onTap: () => requestCode() });

async function requestCode() {
  if (!codeButton.shouldRequestCode(phone.getText())) return;
  await codeButton.request(async () => '');
}

const answerAfter = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/** Each third page fails. */
function pagedList() {
  let count = 0;
  let tries = 0;
  const draw = () => list.show(Array.from({ length: count }, (_, at) => html`<p class="row">第${at + 1}条记录</p>`));
  const list = new PullList({
    end: '暂无更多交易记录!',
    async refresh() {
      await answerAfter(500);
      count = 10;
      draw();
      return true;
    },
    async more() {
      await answerAfter(500);
      if (++tries % 3 === 0) return;
      count += 10;
      draw();
      return count < 40;
    },
  });
  return draw();
}

function chat() {
  let [first, last] = [0, 12];
  const row = (at: number) => html`<p class="row">${at < 0 ? '更早的' : ''}消息 ${at}</p>`;
  const draw = () => list.show(Array.from({ length: last - first }, (_, at) => row(first + at)));
  const list = new PullList({
    async older() {
      await answerAfter(800);
      first -= 10;
      draw();
      return true;
    },
    async newer() {
      await answerAfter(800);
      last += 2;
      draw();
      return true;
    },
  });
  return draw();
}

const empty = new PullList({ refresh: () => answerAfter(500).then(() => true) });

const box = (content: unknown) => html`<div class="listBox">${content}</div>`;

export const listSections = [
  [
    'RegisterButton',
    html`<div class="card">${widgetListItem(phone)} ${widgetListItem(smsCode, codeButton.element)}</div>`,
  ],
  ['ValidateCodeBox', html`<div class="card">${widgetListItem(new ValidateCodeBox())}</div>`],
  ['PullList: refresh, more', box(pagedList())],
  ['PullList: older, newer', box(chat())],
  ['PullList: empty', box(empty.show([]))],
  ['noDataWidget', box(noDataWidget('暂未有相关的服务信息'))],
  ['notSupportedPanel', box(notSupportedPanel())],
  ['tabBar', tabBar('服务', 3)],
] as const;
