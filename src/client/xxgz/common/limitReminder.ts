/*
 * Turns the day's restrictions into a sentence about the user's own plate and stores it by city
 * and user. The answer comes from the kept ones or else from the server, which is first asked for
 * its date. Either way it ends in keepReminder, which has the text made and saves it only if
 * something has changed.
 */
import { ServiceInfo } from '../../../shared/_enum/ServiceInfo';
import { DateUtil } from '../../../shared/util/DateUtil';
import { LimitRemindInfo, limitRemindStore } from '../../../store/LimitRemindInfo';
import { quietly } from '../../core/calls';
import { MyRPC } from '../../core/MyRPC';
import { MySession } from '../../core/MySession';
import { getAppServicesByCity } from '../../core/session/appServices';
import { StringUtil } from '../../core/util/StringUtil';
import { findLimits, keepLimits, readLimitTexts } from './limits';

/** Adds today's driving restriction to the messages of its service, where the city has that service. */
export async function loadLimitReminder(): Promise<void> {
  const city = MySession.getCurrentCity();
  const services = getAppServicesByCity().get(city ?? '');
  if (!services?.some(({ serviceCode }) => serviceCode === ServiceInfo.限行管制.code)) return;
  const today = DateUtil.formatDate(new Date());
  // An answer kept for the phone's date needs no request at all.
  const known = findLimits(today);
  if (known) {
    keepReminder(today, known);
    return;
  }
  // Nobody waits for it: what fails now is tried at the next visit.
  const date = (await quietly(MyRPC.user().getCurrentDate()))?.value;
  if (!date) return;
  await quietly(MyRPC.user().getVehicleLimitLine2(date, city), (answer) => {
    if (!answer) return;
    keepLimits(date, answer);
    keepReminder(date, answer);
  });
}

/** Once in a login and a day, and again for another vehicle. */
function keepReminder(queryDate: string, answer: readonly string[]): void {
  const { loginUser } = MySession;
  if (!loginUser) return;
  const store = limitRemindStore(MySession.getCurrentCity(), loginUser.userId);
  // Null for a plate without a digit. It is stored all the same and replaces the text of an
  // earlier vehicle.
  const info = limitText(answer, loginUser.currentVehicle?.hphm);
  const last = store.load();
  if (MySession.limitRemindStored && last?.info === info && last.queryDate === queryDate) return;
  const lastModified = new Date();
  // The day is that of the answer, the time that of the phone: 2024-05-06 and 09:30:00 give
  // "2024-05-06 09:30:00".
  const showDate = `${queryDate} ${DateUtil.format('HH:mm:ss', lastModified)}`;
  store.save(new LimitRemindInfo({ info, queryDate, showDate, lastModified }));
  MySession.limitRemindStored = true;
}

/** None for a vehicle whose plate has no digit. */
export function limitText(answer: readonly string[], plate: string | null | undefined): string | null {
  const digit = StringUtil.lastDigit(plate);
  if (!digit) return null;
  const start = `您的车辆尾号是${digit},`;
  // The notes are the fourth table. A shorter answer yields only the opening words with the tail
  // digit.
  if (answer.length <= 3) return start;
  const [, crossings, , notes] = answer;
  // A crossing's text is its digits, then "$" and the time. Of "135$7-9" only "135" is searched,
  // so tail digit 7 is not barred by the hour.
  const barred = [...readLimitTexts(crossings)]
    .filter(([, digits]) => digits.split('$')[0].includes(digit))
    .map(([name]) => name);
  if (!barred.length) return `${start}今日无须限行。`;
  // Notes count only for crossings that bar this vehicle, and only where they have a text.
  const barredNotes = [...readLimitTexts(notes)].filter(([name, note]) => note && barred.includes(name));
  const noteText = barredNotes.map((entry) => entry.join(': ')).join(';');
  return `${start}今日限行：${barred.join('、')}。${noteText && `${noteText}。`}`;
}
