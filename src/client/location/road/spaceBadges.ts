import type { Point } from '../../../platform/map';
import { GeoUtil } from '../../../shared/util/GeoUtil';

export const mostBadges = 100;
/** Metres. */
const leastGap = 300;

const between = (a: Point, b: Point) => GeoUtil.distance(a.lng, a.lat, b.lng, b.lat);

/** As many badges as can be read. Those near `center` come first, because that is where the user looks. */
export function spaceBadges<T extends { readonly point: Point }>(badges: readonly T[], center: Point): T[] {
  const ranked = badges.map((badge) => ({ badge, away: between(badge.point, center) })).sort((a, b) => a.away - b.away);
  const shown: T[] = [];
  for (const { badge } of ranked) {
    if (shown.length === mostBadges) break;
    if (shown.every(({ point }) => between(point, badge.point) >= leastGap)) shown.push(badge);
  }
  return shown;
}
