/*
 * Checks how request records become form bodies for uploads. The form named by the path decides
 * which fields are written and in what order, whatever order the record was filled in. Lists of
 * photos become one field whose text resembles JSON.
 */
import { expect, test } from 'vitest';
import { ImgInfo } from '../../../src/shared/model/ImgInfo';
import { PicEvidenceRequest } from '../../../src/shared/model/PicEvidenceRequest';
import { AcDetail } from '../../../src/shared/model/remoterespy/AcDetail';
import { RemoterespyPhotoRequestData } from '../../../src/shared/model/remoterespy/RemoterespyPhotoRequestData';
import { UploadRequest } from '../../../src/shared/model/UploadRequest';
import { formBody } from '../../../src/shared/rpc/forms';

test('a form gives the values that are there, in its own order', () => {
  // The undefined district is left out, while the empty remark is still sent as a name without a
  // value.
  const place = { lat: 30.5, lng: 114.26223945913, name: 'a b&c=奥', district: undefined };
  const report = new UploadRequest({ type: 7, ...place, remark: '' });
  expect(formBody('lnvjmobile/uploaddata', report)).toBe(
    'name=a+b%26c%3D%E5%A5%A5&type=7&lng=114.26223945913&lat=30.5&remark=',
  );
});

test('photos travel as texts that look like JSON', () => {
  const evidence = new PicEvidenceRequest({
    aC_Responsibility1: 0,
    acId: '9',
    imgInfoList: [new ImgInfo({ img: 'a+/', index: 1 }), new ImgInfo({ img: 'b', index: 2 })],
  });
  // Decoding leaves a plus as it is, so the ones after commas and colons are encoded spaces, while
  // the one in a+/ was escaped.
  expect(decodeURIComponent(formBody('accident/uploadData', evidence))).toBe(
    'acId=9&aC_Responsibility1=0&imgInfoList=[{"img":"a+/",+"index":1},+{"img":"b",+"index":2}]',
  );
  const retaken = new RemoterespyPhotoRequestData({
    acId: '9',
    acDetail: [new AcDetail({ detailId: 7, markLabel: 1 })],
  });
  // Here the list has no spaces, and a missing img becomes the text "null", while a missing
  // isVerfiyPass stays a bare null.
  expect(decodeURIComponent(formBody('Remote/uploadData', retaken))).toBe(
    'acId=9&acDetail=[{"detailId":7,"markLabel":1,"img":"null","isVerfiyPass":null}]',
  );
});
