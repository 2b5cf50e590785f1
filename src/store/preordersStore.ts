import { PreordersQueryResponse } from '../shared/model/preorders/PreordersQueryResponse';
import { codec, date, int, string } from './codec';
import { store } from './store';

const preorder = codec(PreordersQueryResponse, {
  Preordermoney: int,
  city: string,
  hphm: string,
  name: string,
  phone: string,
  province: string,
  ScheduleDueTime: string,
  lastModified: date,
});

/** The server's last answer about a user's pre-order. */
export const preordersStore = (userId: number | null) => store(preorder, `preordersQueryResponse${userId}`);
