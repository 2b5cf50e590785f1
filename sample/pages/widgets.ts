// Shows all widgets: open /sample/pages/widgets.html in the development server.
import '../../src/client/core/ui/tokens.css';
import '../../src/client/core/ui/base.css';
import './widgets.css';
import { html, render } from 'lit-html';
import { Dialogs } from '../../src/client/core/ui/dialog/Dialogs';
import { Toast } from '../../src/client/core/ui/dialog/Toast';
import { editWidgetList } from '../../src/client/core/ui/form/editWidgetList';
import { MDateBox } from '../../src/client/core/ui/form/MDateBox';
import { MDateTimerBox } from '../../src/client/core/ui/form/MDateTimerBox';
import { MListBox } from '../../src/client/core/ui/form/MListBox';
import { MNumberTextBox } from '../../src/client/core/ui/form/MNumberTextBox';
import { MPasswordTextBox } from '../../src/client/core/ui/form/MPasswordTextBox';
import { MTextBox } from '../../src/client/core/ui/form/MTextBox';
import { mButton } from '../../src/client/core/ui/form/mButton';
import { maskedNumber, mSelectBox } from '../../src/client/core/ui/form/mSelectBox';
import { hintIcon, widgetListItem } from '../../src/client/core/ui/form/widgetListItem';
import { icon } from '../../src/client/core/ui/icons';
import { detailCard } from '../../src/client/core/ui/list/detailCard';
import { selectWidgetList } from '../../src/client/core/ui/list/selectWidgetList';
import { rootPanel } from '../../src/client/core/ui/root';
import { PlateBox } from '../../src/client/traff/common/PlateBox';
import { SearchPanel } from '../../src/client/traff/SearchPanel';
import { PlainHpzl } from '../../src/shared/_enum/Hpzl';
import { chatSections } from './chatWidgets';
import { listSections } from './listWidgets';

/**
 * This works in two steps: the first call fixes the text and returns a handler, and only calling
 * that handler makes and shows the toast. So it can be passed straight to a button, and whatever
 * arguments a widget hands over are ignored.
 */
const tell = (text: string) => () => Toast.make(text, 2000).show();
/**
 * Each pair has the text first and the code second, the order in which the list box below receives
 * its items.
 */
const plateTypes = PlainHpzl.values.map(({ text, code }) => [text, code] as const);

const phone = new MNumberTextBox({ title: '手机号码', placeholder: '请输入手机号', maxLength: 11 });
const password = new MPasswordTextBox({ title: '登录密码' });
// Text and error are set before anything is drawn, so the page shows a field in its error state
// without any typing.
password.setText('1234');
password.setError('请输入正确的密码');

const plate = new PlateBox();
/**
 * The toast names the field, not the chosen entry; it only proves that the change was reported.
 */
const plateType = new MListBox({ title: '车辆类型', items: plateTypes, onChange: tell('车辆类型') });
const identification = new MTextBox({ title: '车辆识别代码', placeholder: '后六位', maxLength: 6, upperCase: true });

const licence = new MTextBox({ title: '驾驶证号', maxLength: 18 });
const registration = new MDateBox({ title: '车辆注册日期', onChange: tell('车辆注册日期') });
const start = new MDateTimerBox({ title: '开始时间' });
/**
 * A title and an element are all that the edit list is given for these boxes, next to the full
 * widgets. The map call further down makes one for each name; the index that it also passes is
 * ignored. The title doubles as the label for screen readers, since the bare input has none of its
 * own.
 */
const plainBox = (title: string) => ({ title, element: html`<input aria-label=${title} />` });

/**
 * The text is read when the search is made, so the toast shows what stands in the box at that
 * moment. The second pair of brackets is needed because tell only returns a handler; without it
 * nothing would appear. The callback may name search inside its own initialiser, as it runs only
 * after the panel exists.
 */
const search = new SearchPanel({ maxLength: 4, onSearch: () => tell(search.textBox.getText())() });

/** Name and content of each section. */
const sections = [
  [
    'widgetListItem',
    html`<div class="card">${widgetListItem(phone)} ${widgetListItem(password)}</div>
      ${mButton('登录', tell('登录'))}
      <div class="card">
        ${widgetListItem(plate)} ${widgetListItem(plateType)}
        ${widgetListItem(identification, hintIcon(tell('车辆识别代码')))}
        ${widgetListItem(mSelectBox('银行卡号', maskedNumber('6222021234567890128'), tell('银行卡号')))}
      </div>`,
  ],
  ['editWidgetList', editWidgetList(licence, registration, start, ...['姓名', '邮箱', '地址-市区'].map(plainBox))],
  [
    'mButton',
    html`${mButton(html`${icon.search}交通违法查询`, tell('查询'))} ${mButton('下一步', tell('请输入手机号'), 'notReady')}
    ${mButton('删除', tell('删除'), 'delete')}`,
  ],
  [
    'detailCard',
    html`${detailCard(
      [
        ['业务名称', '车辆违法'],
        ['交易时间', '2015年03月08日 14:25:00'],
        ['交易金额', html`<b>205.00元</b>`],
      ],
      '支付详情',
    )}
    ${detailCard([
      ['机动车检验有效期截止日期', '2016-05-31'],
      ['违法行为', '违反规定停放、临时停车且驾驶人不在现场，妨碍其他车辆、行人通行'],
      ['支付订单号', 'LNVK20150308142500000000000000123456'],
      ['备注', null],
    ])}`,
  ],
  [
    'Dialogs.confirm',
    mButton('删除银行卡', () => Dialogs.confirm('系统提示', '确定删除这张银行卡吗？', tell('已删除'), { ok: '删除' })),
  ],
  ['SearchPanel', search.element],
  [
    'selectWidgetList',
    selectWidgetList([
      {
        title: '车辆违章',
        text: '中山路与人民路口有一笔新的违法',
        iconClass: 'btn-jtwfcx',
        badge: 2,
        time: '10:24',
        onTap: tell('1'),
      },
      { title: '交管新闻', text: '滨江大桥周六夜间封闭施工', iconClass: 'btn-jjggxx', time: '昨天', onTap: tell('2') },
      { title: '驾驶证', text: '驾驶证扣分查询、驾驶证违法处理', iconClass: 'btn-jszywbl', onTap: tell('3') },
    ]),
  ],
] as const;

// The three lists are joined in this order, and each pair becomes a heading followed by its
// content. The content may be a template, an array or a finished element, as lit-html draws all of
// these. This is the only rendering of the page as a whole, so whatever changes later is up to the
// widgets themselves: their state sits in the objects made above and is not passed through here
// again.
render(
  html`<div class="screen widgets">${[...sections, ...listSections, ...chatSections].map(([name, content]) => html`<h2>${name}</h2>${content}`)}</div>`,
  rootPanel,
);
