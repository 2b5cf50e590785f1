import { html } from 'lit-html';
import type { SimplePlace } from '../../../../sdk/SimplePlace';
import { RemindEnum } from '../../../../shared/_enum/RemindEnum';
import type { UPushMessage } from '../../../../shared/model/UPushMessage';
import { XcjlPlace, YcdzPlace } from '../../../places';
import { clientFactory } from '../../MyFactoryImpl';
import { param } from '../../params';
import { DateTimeUtil } from '../../util/DateTimeUtil';
import { cardTime, timeText } from './chatTime';
import { messageCard } from './messageCard';

interface Link {
  readonly link: string;
  readonly onTap: () => void;
}

const decision = { link: '查看详情>>', place: () => new YcdzPlace('RemoteResponsibilityView') };

/** What the user can do about an accident in each of its states. */
const accidentLinks: Readonly<Record<string, { readonly link: string; readonly place: () => SimplePlace }>> = {
  20: { link: '查看详情>>', place: () => new YcdzPlace('SetupAccidentSuccessView') },
  21: { link: '重新拍摄审核未通过的照片>>', place: () => new YcdzPlace('RemoteResponsibilityPhotoView') },
  31: decision,
  32: decision,
  33: decision,
  34: decision,
  41: decision,
};

/** Hands what the message is about to the screen that it leads to. */
function open(key: string, place: SimplePlace, value: unknown): void {
  clientFactory.putParam(param(key, place.view), value);
  clientFactory.placeController.goTo(place);
}

/** None for a state that needs nothing from the user. */
export function accidentLink(accidentId: string, state: string): Link | undefined {
  const found = accidentLinks[state];
  return found && { link: found.link, onTap: () => open(YcdzPlace.key, found.place(), accidentId) };
}

function linkOf({ groupId, pushTypeId, pushParms, pushId }: UPushMessage): Link | undefined {
  if (groupId === RemindEnum.快撤快赔.groupId) {
    const [id = '', state = ''] = pushParms?.split('&') ?? [];
    return accidentLink(id.replace('acid=', ''), state.replace('acstatus=', ''));
  }
  if (groupId === RemindEnum.行车记录.groupId && pushTypeId === 'XCJL_HSJQD_MVR') {
    const onTap = () => open(XcjlPlace.key, new XcjlPlace('SetupMvrStartUpLocationView'), [pushId, pushParms]);
    return { link: '点击查看位置', onTap };
  }
  return undefined;
}

/** A message that the server pushed, with the way to what it is about. */
export function pushMsgWidget(message: UPushMessage) {
  const { titleTemplate: title, contentTemplate: text, pushTime } = message;
  return html`${timeText(cardTime(DateTimeUtil.parseDateTime(pushTime)))}
    ${messageCard({ title, text, ...linkOf(message) })}`;
}
