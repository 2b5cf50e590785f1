/*
 * Plays the server's side of the app's uploads. `answerForm` checks a posted form against the
 * field list in `uploads`, records the call, and lets the director answer in its place; otherwise
 * the entry in `answers` for that path does. Those entries work on the session's shared `world`,
 * so a report, case or photo from one form is there for later ones. Several recognise a form that
 * is sent twice and avoid a second entry.
 */
import { UploadType } from '../src/shared/_enum/UploadType';
import { RoadEventInfo } from '../src/shared/model/AllRoadInfo';
import { AcDetail } from '../src/shared/model/remoterespy/AcDetail';
import { AcInfo } from '../src/shared/model/remoterespy/AcInfo';
import { Ssprecord } from '../src/shared/model/ssp/Ssprecord';
import { type UploadPath, uploads } from '../src/shared/rpc/forms';
import { DateUtil } from '../src/shared/util/DateUtil';
import { follow } from './calls';
import type { Director } from './Director';
import { insurers } from './data/insurers';
import { type Answer, type Asked, json, plain } from './http';
import type { Session } from './Session';
import { timeText } from './time';

type Fields = Readonly<Partial<Record<string, string>>>;
const [accepted, wasReported, hasNoMirror] = ['0000', -700, -2];

/** Every form ends in an answer of its own. */
const answers: Record<UploadPath, (fields: Fields, session: Session) => object> = {
  /** What one driver reports, all others see on the map. */
  'lnvjmobile/uploaddata'(fields, { world, visitor }) {
    const { name, type, eventcontent, eventtime, lng, lat, district, picture } = fields;
    const startTime = new Date();
    const answer = { code: accepted, exp: visitor && Number(type) !== UploadType.语音.code ? 5 : 0 };
    // User and time make the id, so the same report gets the same id again: user 7 at "12:30:05"
    // gives E7123005.
    const eventId = `E${visitor?.user.userId ?? ''}${eventtime?.replace(/\D/g, '')}`;
    // A report comes again when its answer was lost.
    if (world.events.some((known) => known.eventId === eventId)) return answer;
    // The photo is kept under the event's own id, which the event then lists in `picids`.
    if (picture) world.photos.set(eventId, picture);
    world.events.push(
      new RoadEventInfo({
        eventId,
        type: Number(type),
        eventName: name,
        eventContent: eventcontent,
        district,
        point: `${lng},${lat}`,
        startTime,
        endTime: new Date(startTime.getTime() + 3_600_000),
        picBaseUrl: '/road',
        picids: picture ? [eventId] : [],
      }),
    );
    if (visitor) visitor.points += 5;
    return answer;
  },

  /** The first form opens a case, the second one brings the rest of its photos. */
  'accident/uploadData'(fields, { world }) {
    // A form without a case number is matched by user and accident time, which finds the case
    // again if the first form is repeated.
    const known = world.cases.find(({ userId, info }) =>
      fields.acId ? info.acId === fields.acId : info.acTime === fields.acTime && String(userId) === fields.userId,
    );
    // A new number follows from the count of cases: with two of them, 80730102.
    const acId = known?.info.acId ?? fields.acId ?? String(80730100 + world.cases.length);
    const photos = (JSON.parse(fields.imgInfoList ?? '[]') as { img: string; index: number }[]).map(
      ({ img, index }) => new AcDetail({ detailId: index, markLabel: index, img, isVerfiyPass: 0 }),
    );
    // `index` counts from 1, so photo 3 replaces the entry at position 2 instead of adding
    // another.
    if (known) {
      // A form may come again after a failure.
      for (const photo of photos) known.photos[photo.markLabel! - 1] = photo;
      // A fourth entry in the list sends the case to review.
      known.isInReview = known.photos.length > 3;
    } else {
      const { acLat, aclng, acTime, uName1, uName2, uName3, uMobile1, uMobile2, uMobile3 } = fields;
      // Insurer ids count from 1. A missing id becomes NaN, which finds no entry and leaves the
      // insurer undefined.
      const insurer = (id: string | undefined) => insurers[Number(id) - 1];
      const info = new AcInfo({
        acId,
        acStatus: '10',
        acLat,
        aclng,
        acTime,
        acCarNum: Number(fields.acCarNum),
        aC_Responsibility1: Number(fields.aC_Responsibility1),
        aC_Responsibility2: Number(fields.aC_Responsibility2),
        uName1,
        uName2,
        uName3,
        uMobile1,
        uMobile2,
        uMobile3,
        insurer1: insurer(fields.insurerId1),
        insurer2: insurer(fields.insurerId2),
        insurer3: insurer(fields.insurerId3),
      });
      world.cases.unshift({ userId: Number(fields.userId), info, photos });
    }
    return { status: accepted, code: acId };
  },

  /** Photos that were refused before: the case goes on when none is left. */
  'Remote/uploadData'({ acId, acDetail }, { world }) {
    const known = world.cases.find(({ info }) => info.acId === acId);
    if (!known) return { status: '0001' };
    for (const { detailId, img } of JSON.parse(acDetail ?? '[]') as AcDetail[]) {
      const photo = known.photos.find((entry) => entry.detailId === detailId);
      if (photo) Object.assign(photo, { img, isVerfiyPass: 1 });
    }
    // The value 2 marks a refused photo. While one remains, the case stays out of review and keeps
    // its status.
    known.isInReview = !known.photos.some(({ isVerfiyPass }) => isVerfiyPass === 2);
    if (known.isInReview) known.info.acStatus = '10';
    return { status: accepted };
  },

  'ssp/uploadData'({ hphm, road, policecode, pic, pic2, pic3 }, { world }) {
    const today = DateUtil.formatDate(new Date());
    // A car can be reported once a day, whoever reports it.
    const known = world.reports.find(({ record }) => record.carNum === hphm && record.gatherTime!.startsWith(today));
    // A browser posts anew what got no answer.
    const isRepeated = known && world.photos.get(String(known.record.photoid1)) === pic;
    // The same first photo means the same report again, which succeeds without a new record;
    // another photo gets -700.
    if (known) return { code: accepted, status: isRepeated ? 0 : wasReported };
    // Photo ids are built on the record's: 8802 gives 88021, 88022 and 88023. The photos must be
    // stored under these very numbers.
    const id = 8802 + world.reports.length;
    const [photoid1, photoid2, photoid3] = [1, 2, 3].map((nth) => id * 10 + nth);
    for (const [at, photo] of [pic, pic2, pic3].entries()) world.photos.set(String(id * 10 + at + 1), photo!);
    const state = { type: '1', typename: '待审核', gatherTime: timeText(new Date()) };
    const record = new Ssprecord({ id, carNum: hphm, rname: road, ...state, photoid1, photoid2, photoid3 });
    world.reports.unshift({ userId: Number(policecode), record });
    return { code: accepted, status: 0 };
  },

  'Hljs/uploadData': ({ Img1, Img2 }) => ({ code: Img1 && Img2 ? accepted : '0001' }),

  'lnvjmobile/xcjlUploadImage': ({ carNo }, { world }) => ({
    code: accepted,
    status: world.cars.some(({ info }) => info.hphm === carNo && info.mirrorKey) ? 0 : hasNoMirror,
  }),
};

/** Takes a form with photos or a report. */
export async function answerForm(path: string, { body, page, session }: Asked, director: Director): Promise<Answer> {
  const upload = uploads[path as UploadPath];
  if (!upload) return plain(`There is no form ${path}`, 404);
  // Kept as a list of pairs, since an object would lose repeated names before they are checked.
  const fields = [...new URLSearchParams(body)];
  const order = upload.formFields as readonly string[];
  const places = fields.map(([name]) => order.indexOf(name));
  // Positions must rise strictly. 0, 2, 3 passes, as fields may be left out; 0, 2, 2 is a repeated
  // field and fails, as does an unknown name with -1.
  if (places.some((place, at) => place < 0 || place <= (places[at - 1] ?? -1))) {
    const names = fields.map(([name]) => name).join(', ');
    console.error(`The form ${path} is refused: its fields are ${names}`);
    return plain(`These are not the fields of ${path}`, 400);
  }
  const values = Object.fromEntries(fields);
  // Recorded before any answer is chosen, so a directed failure still counts as a call; a form
  // refused above doesn't.
  director.calls.push({ service: 'upload', method: path, args: [values] });
  // When the director answers, the form's own entry doesn't run and the world stays as it was.
  const directed = await follow(director.directionFor('upload', path, page), JSON.stringify);
  return directed ?? json(answers[path as UploadPath](values, session));
}
