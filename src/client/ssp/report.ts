import type { Fix } from '../../platform/shell';
import { DateUtil } from '../../shared/util/DateUtil';
import { GeoUtil } from '../../shared/util/GeoUtil';
import { perUser } from '../core/session/perUser';
import { DateTimeUtil } from '../core/util/DateTimeUtil';
import { longestAge } from '../location/common/fixRules';

export const photoLabels = ['车前全景', '车前近景', '车后全景'] as const;

/** The photos prove that the vehicle stood there, so they have to be taken within this time. */
const photoSpan = 300_000;

interface Photo {
  /** The Base64 text of a JPEG. */
  readonly jpeg: string;
  /** When it was taken by the phone's clock, in ms. */
  readonly millis: number;
  /** When it was taken by the server's clock; none until that is known. */
  time?: string;
}

/** What has been collected for a report of illegal parking. It is plain data, so that it survives a reload. */
export interface Report {
  readonly photos: (Photo | null)[];
  /** As the phone gave it, not in the map's coordinates. */
  fix: Fix | null;
  fixMillis: number;
  /** Since when the user stands at the vehicle. */
  arrivalMillis: number;
  road: { readonly name: string; readonly id: string; readonly code: string } | null;
  plate: string | null;
  plateType: string | null;
}

const newReport = (): Report => ({
  photos: [null, null, null],
  fix: null,
  fixMillis: 0,
  arrivalMillis: 0,
  road: null,
  plate: null,
  plateType: null,
});

/** The report outlives its screen until the server has accepted it. */
export const current = perUser(() => ({ report: newReport() }), 'parkingReport');

export const hasPhotos = ({ photos }: Report): boolean => photos.some(Boolean);

/** No fix came while the user may still have been there. */
export const isPlaceLost = ({ fix, arrivalMillis }: Report): boolean => !fix && Date.now() - arrivalMillis > photoSpan;

/**
 * The place is that of the photos, also when the user drives on before he sends them. The first fix at the vehicle
 * counts; a later one only makes a rough one more exact.
 */
export function placeAt(report: Report, fix: Fix, fixMillis: number): void {
  const { arrivalMillis, fix: known } = report;
  const isThere = fixMillis >= arrivalMillis && fixMillis <= arrivalMillis + photoSpan;
  const isFirst = !known || report.fixMillis < arrivalMillis;
  if (!hasPhotos(report) || (isThere && isFirst) || (known && refines(fix, known))) {
    Object.assign(report, { fix, fixMillis });
  }
}

const refines = (fix: Fix, known: Fix): boolean =>
  fix.accuracy < known.accuracy &&
  GeoUtil.distance(known.longitude, known.latitude, fix.longitude, fix.latitude) <= known.accuracy;

/** The user stands at a vehicle now, and may have come from elsewhere. */
export function beginPlace(report: Report): void {
  report.arrivalMillis = Date.now();
  // The clock may have been set back since.
  if (Math.abs(report.arrivalMillis - report.fixMillis) > longestAge) report.fix = null;
}

export const lacksTime = ({ photos }: Report): boolean => photos.some((photo) => photo && !photo.time);

/**
 * The server's clock stood at `time` when the phone's did at `millis`: gives the photos until then their times, and drops
 * those that are too old beside the newest one. Gives their labels.
 */
export function stampPhotos({ photos }: Report, time: string, millis: number): string[] {
  for (const photo of photos) {
    if (!photo || photo.time || photo.millis > millis) continue;
    const seconds = Math.trunc((millis - photo.millis) / 1000);
    photo.time = DateUtil.formatDateTime(new Date(msOf(time) - seconds * 1000));
  }
  const newest = Math.max(...photos.map((photo) => (photo?.time ? msOf(photo.time) : 0)));
  return drop(photos, ({ time }) => time !== undefined && newest - msOf(time) > photoSpan);
}

/** A clock that was set back leaves photos in the future: nobody can tell their time. Drops them, and gives their labels. */
export const dropTimeless = ({ photos }: Report): string[] =>
  drop(photos, ({ time, millis }) => !time && millis > Date.now());

function drop(photos: Report['photos'], isUseless: (photo: Photo) => boolean): string[] {
  const slots = [...photos.keys()].filter((slot) => photos[slot] && isUseless(photos[slot]));
  for (const slot of slots) photos[slot] = null;
  return slots.map((slot) => photoLabels[slot]!);
}

/** What the server has accepted is done with. */
export function endReport(): void {
  current.report = newReport();
}

export const isComplete = ({ road, photos }: Report): boolean => road !== null && photos.every(Boolean);

export const startTime = ({ photos }: Report): string =>
  photos.map((photo) => photo!.time!).sort((a, b) => msOf(a) - msOf(b))[0]!;

const msOf = (time: string) => DateTimeUtil.parseDateTime(time).getTime();

/** Trailers and coach cars have a character less. */
export function isPlate(text: string, plateType: string): boolean {
  const tail = /^[\u4e00-\u9fa5][a-z]([a-z\d]+)$/i.exec(text)?.[1];
  return tail?.length === (['15', '16'].includes(plateType) ? 4 : 5);
}
