/*
 * Builds a form note that lists what recording a driving licence gives.
 */
import { formNote } from '../core/ui/form/formNote';

export const licenceNote = () =>
  formNote(`登记驾驶证号可享受以下特权:
1.获取该驾驶证的违法、扣分、清分的提醒。
2.使用该驾驶证办理车辆违法。`);
