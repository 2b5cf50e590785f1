const earthRadius = 6370996.81;
const degree = Math.PI / 180;

/** The arc cosine in degrees. Rounding can carry a quotient just past 1, which would be no number at all. */
function arcCosine(quotient: number) {
  return Math.acos(Math.min(1, Math.max(-1, quotient))) / degree;
}

/** Distances and directions on the map. Angles are degrees, lengths metres. */
export const GeoUtil = {
  wrapLongitude(lng: number) {
    const rest = lng % 360;
    if (Math.abs(rest) <= 180) return rest;
    return rest > 0 ? rest - 360 : rest + 360;
  },

  clampLatitude(lat: number) {
    return Math.min(74, Math.max(-74, lat));
  },

  distance(lng1: number, lat1: number, lng2: number, lat2: number) {
    const across = (GeoUtil.wrapLongitude(lng2) - GeoUtil.wrapLongitude(lng1)) * degree;
    const from = GeoUtil.clampLatitude(lat1) * degree;
    const to = GeoUtil.clampLatitude(lat2) * degree;
    const cosine = Math.sin(from) * Math.sin(to) + Math.cos(from) * Math.cos(to) * Math.cos(across);
    return earthRadius * arcCosine(cosine) * degree;
  },

  /** The compass direction from the first point to the second, clockwise from north; -1 when they are the same. */
  bearing(lng1: number, lat1: number, lng2: number, lat2: number) {
    const east = lng2 - lng1;
    const north = lat2 - lat1;
    const whole = GeoUtil.distance(lng1, lat1, lng2, lat2);
    // Rounding can leave a few centimetres between a point and itself.
    if (!whole || (!east && !north)) return -1;
    if (!east) return north > 0 ? 0 : 180;
    if (!north) return east > 0 ? 90 : 270;
    const alongMeridian = east > 0 === north > 0;
    const leg = alongMeridian ? GeoUtil.distance(lng1, lat1, lng1, lat2) : GeoUtil.distance(lng1, lat1, lng2, lat1);
    const quarter = east > 0 ? (north > 0 ? 0 : 90) : north < 0 ? 180 : 270;
    return quarter + arcCosine(leg / whole);
  },
};
