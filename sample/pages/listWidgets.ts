/*
 * Builds the sample sections for lists, map controls, panels and bars, each a pair of heading and
 * content for the page that imports them. Short timers and counters held in closures take the
 * place of a server, so the lists can load, fail once and run out. The content is made on import:
 * the lists are shown and the map begins to load then, whereas the upload and share dialogs open
 * only on a tap. The map box is handed over empty and fills itself when the map has loaded.
 */
import './listWidgets.css';
import { html, render } from 'lit-html';
import '../../src/client/core/chat/chat.css';
import { replyMsgPanel, sendMsgPanel } from '../../src/client/core/chat/chatBox';
import { MyRPC } from '../../src/client/core/MyRPC';
import { GeolocationControl } from '../../src/client/core/map/GeolocationControl';
import { InfoWindow } from '../../src/client/core/map/InfoWindow';
import { MapApi } from '../../src/client/core/map/MapApi';
import { zoomControls } from '../../src/client/core/map/zoomControls';
import { SharePopPanel } from '../../src/client/core/ui/dialog/SharePopPanel';
import { MNumberTextBox } from '../../src/client/core/ui/form/MNumberTextBox';
import { mButton } from '../../src/client/core/ui/form/mButton';
import { ValidateCodeBox } from '../../src/client/core/ui/form/ValidateCodeBox';
import { widgetListItem } from '../../src/client/core/ui/form/widgetListItem';
import { noDataWidget } from '../../src/client/core/ui/list/noDataWidget';
import { PullList } from '../../src/client/core/ui/list/PullList';
import { notSupportedPanel } from '../../src/client/core/ui/view/notSupportedPanel';
import { tabBar } from '../../src/client/core/ui/view/tabBar';
import { topInfoPanel } from '../../src/client/etc/topInfoPanel';
import { singleMsg } from '../../src/client/home/singleMsg';
import { TerminalMapSearch } from '../../src/client/home/TerminalMapSearch';
import { updateLine } from '../../src/client/home/updateLine';
import { BottomBarView } from '../../src/client/insurance/BottomBarView';
import { UploadPanel } from '../../src/client/location/report/UploadPanel';
import { RegisterButton } from '../../src/client/user/common/RegisterButton';
import { type Fix, shell } from '../../src/platform/shell';
import { MobileConstants_ } from '../../src/settings';

/**
 * The handler names codeButton before its declaration. That works because it runs only on input,
 * when the whole module has been set up; calling it during construction would throw.
 */
const phone = new MNumberTextBox({ title: '手机号码', maxLength: 11, onInput: () => codeButton.resetToIdle() });
const smsCode = new MNumberTextBox({ title: '验证码', maxLength: 4 });
const codeButton = new RegisterButton({ help: 'REGISTER', onTap: () => requestCode() });

/**
 * The number is read at the tap, not earlier. The button first judges whether it may ask for a
 * code, and a refusal ends here without a call.
 */
async function requestCode() {
  const number = phone.getText();
  if (!codeButton.shouldRequestCode(number)) return;
  // The call goes in as a function, so it is the button that starts it and not this line.
  await codeButton.request(() => MyRPC.traff().getVerificationCode(number, 'REGISTER'));
}

const answerAfter = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));
/**
 * The count is that of the rows already there: pageAfter(10) gives the records 11 to 20.
 */
const pageAfter = (count: number) => Array.from({ length: 10 }, (_, at) => `第${count + at + 1}条记录`);

/** Three pages; the third one fails at first. */
function records() {
  // Both variables live as long as this one list, so the failure comes once for each call of
  // records.
  let rows: string[] = [];
  let fails = true;
  // It reads list, which is declared below, so it must not run before the list has been made.
  const draw = () => list.show(rows.map((row) => html`<p class="row">${row}</p>`));
  const list = new PullList({
    end: '暂无更多交易记录!',
    async refresh() {
      // A refresh replaces all rows with the first ten, however many pages were loaded before.
      const page = pageAfter(0);
      await answerAfter(500);
      rows = page;
      draw();
      return true;
    },
    async more() {
      const page = pageAfter(rows.length);
      await answerAfter(500);
      // With 20 rows the first attempt ends without a result and adds nothing. The flag is cleared
      // before that, so the next attempt gets through and brings the records 21 to 30.
      if (rows.length === 20 && fails) {
        fails = false;
        return;
      }
      rows.push(...page);
      draw();
      // The result tells whether more can follow: true at 20 rows, false at 30.
      return rows.length < 30;
    },
  });
  // No rows are there yet, so the first drawing is of an empty list; the records come through
  // refresh.
  return draw();
}

function chat() {
  // The rows are the numbers from first up to but not including last: 0 to 11 at the start. One
  // older step makes it -10 to 11, and one newer step then adds 12 and 13.
  let [first, last] = [0, 12];
  const row = (at: number) => html`<p class="row">${at < 0 ? '更早的' : ''}消息 ${at}</p>`;
  const draw = () =>
    list.show(
      Array.from({ length: last - first }, (_, at) => first + at),
      row,
    );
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

/** Rows of many heights, with shadows inside them. */
function longChat() {
  // It answers true at once without adding a row, so the list stays at its 500.
  const list = new PullList({ newer: async () => true, rowsClass: 'chat_rows' });
  const numbers = Array.from({ length: 500 }, (_, at) => at + 1);
  // Odd numbers become replies and even ones sent messages. The remainder by 3 adds no, one or two
  // lines, so row 3 has a single line and row 5 has three; the pattern repeats every six rows.
  return list.show(numbers, (at) => (at % 2 ? replyMsgPanel : sendMsgPanel)(`第${at}条${'\n……'.repeat(at % 3)}`));
}

const empty = new PullList({ refresh: () => answerAfter(500).then(() => true) });

function report() {
  // Each tap makes a new panel, and the callbacks reach it through the constant, which is set by
  // the time they run.
  const panel = new UploadPanel({
    title: '上报违停',
    async onTakePhoto() {
      panel.showPhoto(await shell.getPicture({ source: 'camera', quality: 50, maxWidth: 2048, maxHeight: 1152 }));
    },
    onSubmit: () => panel.hide(),
  });
  panel.show();
  // The position arrives one and a half seconds after the panel opens, so the panel can be seen
  // both before and after it.
  setTimeout(() => panel.showPosition('recorded'), 1500);
}

const storeBar = new BottomBarView({ checkLogin: () => false, onSend: () => {} });
storeBar.setRedPointVisible('附近', true);

const reminder = singleMsg({
  title: '车辆违法提醒',
  type: '交通违法',
  content: '您的车辆奥A12345于3月8日在中山路被记录一笔违法。\n请及时处理。',
  time: '2015-03-08 14:25:00',
  onDelete: () => {},
});

const share = { text: '滨江大桥周六夜间封闭施工', linkUrl: 'http://127.0.0.1/html/', type: 'news' } as const;

/** A map fills its box; its controls stand beside it. */
function mapBox() {
  const element = document.createElement('div');
  element.className = 'mapBox';
  MapApi.load().then(() => {
    const map = MapApi.newMap();
    // The centre from the settings is turned into numbers, and the same point serves the map and
    // its marker.
    const center = { lng: Number(MobileConstants_.centerLng), lat: Number(MobileConstants_.centerLat) };
    map.centerAndZoom(center, 16);
    const marker = MapApi.newMarker(center);
    // One window serves all clicks on the marker.
    const infoWindow = new InfoWindow(map);
    marker.addEventListener('click', () => infoWindow.show(marker, '网点：中山路自助终端\n地址：中山路8号'));
    map.addOverlay(marker);
    // A fix and a map point name their coordinates differently, so they are renamed here.
    const onFix = ({ longitude, latitude }: Fix) => map.panTo({ lng: longitude, lat: latitude });
    const locate = new GeolocationControl(map, { bottom: 25, timeout: 5000, onFix });
    render(html`${map.element}${zoomControls(map)}${locate.element}`, element);
  });
  // This returns before the map has loaded; the caller places the empty box, and the callback
  // above fills that same element later.
  return element;
}

const box = (content: unknown) => html`<div class="listBox">${content}</div>`;

export const listSections = [
  [
    'RegisterButton',
    html`<div class="card">${widgetListItem(phone)} ${widgetListItem(smsCode, codeButton.element)}</div>`,
  ],
  ['ValidateCodeBox', html`<div class="card">${widgetListItem(new ValidateCodeBox())}</div>`],
  ['PullList: refresh, more', box(records())],
  ['PullList: older, newer', box(chat())],
  ['PullList: 500 rows', box(longChat())],
  ['PullList: empty', box(empty.show([]))],
  ['noDataWidget', box(noDataWidget('暂未有相关的服务信息'))],
  ['notSupportedPanel', box(notSupportedPanel(() => {}))],
  ['TerminalMapSearch', new TerminalMapSearch().element],
  ['Map controls, InfoWindow', mapBox()],
  ['UploadPanel', mButton('上报违停', report)],
  ['SharePopPanel', html`${SharePopPanel.content(share)}${mButton('分享', () => SharePopPanel.show(share))}`],
  ['updateLine, singleMsg', html`${updateLine('03-08 14:30:12')}${reminder}`],
  ['topInfoPanel', topInfoPanel('奥A12345', '张三', 'Vessa市')],
  ['BottomBarView', storeBar.element],
  ['tabBar', tabBar('服务', 3)],
] as const;
