import { MyNativeProxy } from '../core/MyNativeProxy';
import { Dialogs } from '../core/ui/dialog/Dialogs';

/** Whether the phone's position service is on; if not, says why it is needed and offers the way to its switch. */
export function checkGps(reason: string): boolean {
  const isOn = MyNativeProxy.isGpsEnabled();
  if (!isOn) Dialogs.confirm('系统提示', reason, () => MyNativeProxy.openGps(), { ok: '设置' });
  return isOn;
}
