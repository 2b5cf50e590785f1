import { date, nullableDouble, record } from '../rpc/record';

/** One position on a recorded line. */
export class LinePoint extends record('com.kavru.mobile.shared.model.LinePoint/1214861334', {
  /** Metres. */
  accuracy: nullableDouble,
  altitude: nullableDouble,
  altitudeAccuracy: nullableDouble,
  heading: nullableDouble,
  lastModified: date,
  latitude: nullableDouble,
  longitude: nullableDouble,
  speed: nullableDouble,
  timestamp: date,
}) {
  /** For logs. */
  override toString() {
    return (
      `纬度：${this.latitude};经度：${this.longitude};速度：${this.speed}方向：${this.heading};精度：${this.accuracy}` +
      `;海拔高度：${this.altitude}修改时间：${this.lastModified};时间：${this.timestamp}`
    );
  }
}
