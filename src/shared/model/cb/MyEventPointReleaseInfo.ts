import { date, nullableDouble, nullableInt, record, text } from '../../rpc/record';
import { RoadEventInfo } from '../AllRoadInfo';

/**
 * A road event that the user reported. Seven of its fields hide the general event's fields of the
 * same names, which still travel behind the own ones.
 */
export class MyEventPointReleaseInfo extends record(
  'com.kavru.mobile.shared.model.cb.MyEventPointReleaseInfo/1597704211',
  {
    city: text,
    district: text,
    eType: nullableInt,
    endTime: date,
    eventContent: text,
    eventId: text,
    eventName: text,
    lastModified: date,
    lat: nullableDouble,
    lng: nullableDouble,
    /** When it was reported: yyyy-MM-dd HH:mm */
    name: text,
    /** A photo, or the path of a voice report's sound file. */
    picture: text,
    province: text,
    startTime: date,
    type: nullableInt,
    /** "游客" for a guest. */
    userId: text,
  },
  RoadEventInfo,
) {}
