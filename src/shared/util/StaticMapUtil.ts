import { MobileConstants_ } from '../../settings';
import { codeTable } from '../_enum/codeTable';
import type { MapPoint } from '../model/cb/MapPoint';

/** The sizes of a marker on a map picture. */
const MarkerStyle = codeTable((code: string) => ({ code }), { 大标注: ['l'], 中标注: ['m'], 小标注: ['s'] });

export const StaticMapUtil = {
  /**
   * The address of a map picture with a marker at the point; empty in a build without a map service. Sizes are
   * pixels; 0 takes the usual size.
   */
  buildImageUrl(width: number, height: number, point: MapPoint | null) {
    if (!MobileConstants_.mapStaticUrl) return '';
    const endpoint = `${MobileConstants_.mapStaticUrl}?`;
    if (!point) return endpoint;
    const place = `${point.lng},${point.lat}`;
    return (
      `${endpoint}width=${width || 468}&height=${height || 250}&center=${place}&zoom=17` +
      `&markers=${place}&markerStyles=${MarkerStyle.大标注.code}`
    );
  },
};
