import type { Fix } from '../../platform/shell';
import { perUser } from '../core/session/perUser';
import { DateTimeUtil } from '../core/util/DateTimeUtil';
import { longestAge } from '../location/common/fixRules';

export const photoLabels = ['车前全景', '车前近景', '车后全景'] as const;

/** The photos prove that the vehicle stood there, so they have to be taken within this time. */
const photoSpan = 300_000;

interface Photo {
  /** The Base64 text of a JPEG. */
  readonly jpeg: string;
  /** By the server's clock; none until it has answered. */
  time?: string;
}

/** What has been collected for a report of illegal parking. */
export class Report {
  readonly photos: (Photo | null)[] = [null, null, null];
  /** As the phone gave it, not in the map's coordinates. */
  fix: Fix | null = null;
  private fixMillis = 0;
  road: { readonly name: string; readonly id: string; readonly code: string } | null = null;
  plate: string | null = null;
  plateType: string | null = null;
  /** While it is on its way to the server; gives the refusal, if any. */
  upload: Promise<string | null> | null = null;

  /** The place is that of the photos, also when the report is sent from home. */
  placeAt(fix: Fix): void {
    if (this.hasPhotos && this.fix && this.isFixOld) return;
    this.fix = fix;
    this.fixMillis = Date.now();
  }

  /** The user stands at a vehicle now, and may have come from elsewhere. */
  beginPlace(): void {
    if (this.isFixOld) this.fix = null;
  }

  get hasPhotos(): boolean {
    return this.photos.some(Boolean);
  }

  private get isFixOld(): boolean {
    return Date.now() - this.fixMillis > longestAge;
  }

  /** Gives a photo its time, and drops those that are too old beside it. Gives their labels. */
  stamp(photo: Photo, time: string): string[] {
    // It may have been deleted or taken anew meanwhile.
    if (!this.photos.includes(photo)) return [];
    photo.time = time;
    const dropped: string[] = [];
    for (const [slot, other] of this.photos.entries()) {
      if (!other?.time || msOf(time) - msOf(other.time) <= photoSpan) continue;
      this.photos[slot] = null;
      dropped.push(photoLabels[slot]!);
    }
    return dropped;
  }

  get isComplete(): boolean {
    return this.road !== null && this.photos.every((photo) => photo?.time);
  }

  get startTime(): string {
    return this.photos.map((photo) => photo!.time!).sort((a, b) => msOf(a) - msOf(b))[0]!;
  }
}

const msOf = (time: string) => DateTimeUtil.parseDateTime(time).getTime();

/** The report outlives its screen until the server has accepted it. */
export const current = perUser(() => ({ report: new Report() }));

/** Trailers and coach cars have a character less. */
export function isPlate(text: string, plateType: string): boolean {
  const tail = /^[\u4e00-\u9fa5][a-z]([a-z\d]+)$/i.exec(text)?.[1];
  return tail?.length === (['15', '16'].includes(plateType) ? 4 : 5);
}
