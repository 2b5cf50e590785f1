import { HsjLastPointInfo } from '../shared/model/wzcx/HsjLastPointInfo';
import { codec, plainDouble, string } from './codec';

export const mirrorPoint = codec(HsjLastPointInfo, {
  maplat: plainDouble,
  maplng: plainDouble,
  gpslat: plainDouble,
  gpslng: plainDouble,
  address: string,
  mapPicUrl: string,
  carNo: string,
  collecttime: string,
  summary: string,
});
