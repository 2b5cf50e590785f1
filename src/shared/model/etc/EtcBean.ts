/** A message of the toll-card consulting screen. It is kept on the phone and never travels. */
export class EtcBean {
  adviseId: number | null = null;
  adviseText: string | null = null;
  carNo: string | null = null;
  commentId: number | null = null;
  commentText: string | null = null;
  createTime: Date | null = null;
  lastModified: Date | null = null;
  orderNumber: string | null = null;
  pushMsg: string | null = null;
  status: number | null = null;
  type: string | null = null;

  constructor(values?: Partial<EtcBean>) {
    Object.assign(this, values);
  }
}
