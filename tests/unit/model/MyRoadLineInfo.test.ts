/*
 * Takes a recorded line through its two forms: lists of event marks and line points, and the
 * packed texts kept by the server. The setters fill both forms, and parseTextForms rebuilds the
 * lists from the texts. In the packed form # divides the entries, commas the fields, and dates are
 * milliseconds.
 */
import { describe, expect, test } from 'vitest';
import { MyEventPointInfo } from '../../../src/shared/model/cb/MyEventPointInfo';
import { MyRoadLineInfo } from '../../../src/shared/model/cb/MyRoadLineInfo';
import { LinePoint } from '../../../src/shared/model/LinePoint';

const marks = [
  new MyEventPointInfo({ lastModified: new Date(1000), type: 2, lat: 30.6, lng: 114.3 }),
  new MyEventPointInfo({ type: 0, lat: -0.5, lng: 0 }),
];
const packedMarks = 'lastModified:1000,type:2,lat:30.6,lng:114.3#lastModified:null,type:0,lat:-0.5,lng:0';
/**
 * Zero and null must stay apart: speed is packed as 0, the heading that isn't set as null.
 */
const point = new LinePoint({
  lastModified: new Date(1714500000123),
  timestamp: new Date(0),
  latitude: 30.593099,
  longitude: 114.305393,
  speed: 0,
  accuracy: 12.5,
  altitude: 21,
});
const packedPoint =
  'lastModified:1714500000123,timestamp:0,latitude:30.593099,longitude:114.305393,speed:0,accuracy:12.5,heading:null,altitude:21';

describe('a recorded line', () => {
  test('comes back from the texts that the server keeps', () => {
    const sent = new MyRoadLineInfo();
    sent.setEventPoints(marks);
    // altitudeAccuracy isn't part of the packed text, so the point read back further down has to
    // equal the one without it.
    sent.setLinePoints([new LinePoint({ ...point, altitudeAccuracy: 3 })]);
    // Setting null drops the lists but must leave the texts, which are what gets sent.
    sent.setEventPoints(null);
    sent.setLinePoints(null);
    expect(sent).toMatchObject({ allEventPoints: null, linePoints: null });
    expect(sent).toMatchObject({ packedEvents: packedMarks, packedPoints: packedPoint });

    const received = new MyRoadLineInfo({ packedEvents: packedMarks, packedPoints: packedPoint });
    received.parseTextForms();
    expect(received.allEventPoints).toStrictEqual(marks);
    expect(received.linePoints).toStrictEqual([point]);
  });

  test('keeps its texts when a list is emptied', () => {
    const line = new MyRoadLineInfo({ packedPoints: packedPoint });
    // An empty list doesn't overwrite the text either, so recorded points aren't lost by it.
    line.setLinePoints([]);
    expect(line.packedPoints).toBe(packedPoint);
  });

  test.each([
    [null, null],
    ['', []],
    ['colour:red,lat:1.5,noise', [new MyEventPointInfo({ lat: 1.5 })]],
  ])('reads %j', (packedEvents, expected) => {
    const line = new MyRoadLineInfo({ packedEvents });
    // Null stays null, while an empty text gives an empty list. Unknown names and pieces without a
    // value are skipped, so of the third text only lat 1.5 remains.
    line.parseTextForms();
    expect(line.allEventPoints).toStrictEqual(expected);
  });
});
