import { html } from 'lit-html';
import type { SimplePlace } from '../../../sdk/SimplePlace';
import { RemindEnum } from '../../../shared/_enum/RemindEnum';
import type { UPushMessage } from '../../../shared/model/UPushMessage';
import { XcjlPlace, YcdzPlace } from '../../places';
import { startUpParam } from '../../xcjl/params';
import { accidentIdParam } from '../../ycdz/params';
import { clientFactory } from '../MyFactoryImpl';
import type { Param } from '../params';
import { richLines } from '../ui/richText';
import { DateTimeUtil } from '../util/DateTimeUtil';
import { cardTime, timeText } from './chatTime';
import { messageCard } from './messageCard';

interface Link {
  readonly link: string;
  readonly onTap: () => void;
}

const decision = { link: '查看详情>>', view: 'RemoteResponsibilityView' } as const;

/** What the user can do about an accident in each of its states. */
const accidentLinks: Readonly<
  Record<string, { readonly link: string; readonly view: Parameters<typeof accidentIdParam>[0] }>
> = {
  20: { link: '查看详情>>', view: 'SetupAccidentSuccessView' },
  21: { link: '重新拍摄审核未通过的照片>>', view: 'RemoteResponsibilityPhotoView' },
  31: decision,
  32: decision,
  33: decision,
  34: decision,
  41: decision,
};

/** Hands what the message is about to the screen that it leads to. */
function open<T>(place: SimplePlace, param: Param<T>, value: T): void {
  clientFactory.putParam(param, value);
  clientFactory.placeController.goTo(place);
}

/** None for a state that needs nothing from the user. */
export function accidentLink(accidentId: string, state: string): Link | undefined {
  const found = accidentLinks[state];
  return (
    found && { link: found.link, onTap: () => open(new YcdzPlace(found.view), accidentIdParam(found.view), accidentId) }
  );
}

function linkOf({ groupId, pushTypeId, pushParms, pushId }: UPushMessage): Link | undefined {
  if (groupId === RemindEnum.快撤快赔.groupId) {
    const [id = '', state = ''] = pushParms?.split('&') ?? [];
    return accidentLink(id.replace('acid=', ''), state.replace('acstatus=', ''));
  }
  if (groupId === RemindEnum.行车记录.groupId && pushTypeId === 'XCJL_HSJQD_MVR') {
    const onTap = () => open(new XcjlPlace('SetupMvrStartUpLocationView'), startUpParam, [pushId, pushParms] as const);
    return { link: '点击查看位置', onTap };
  }
  return undefined;
}

/** A message that the server pushed, with the way to what it is about. */
export function pushMsgWidget(message: UPushMessage) {
  const { titleTemplate: title, contentTemplate: text, pushTime } = message;
  return html`${timeText(cardTime(DateTimeUtil.tryParseDateTime(pushTime)))}
    ${messageCard({ title: richLines(title), text: richLines(text), ...linkOf(message) })}`;
}
