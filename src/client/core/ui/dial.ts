import { MyNativeProxy } from '../MyNativeProxy';
import { dialable } from './dialable';
import { Toast } from './dialog/Toast';

/** Opens the phone's dialler with the number, which mostly comes from the server; a plain browser does so by its own means. */
export function dial(number: string): void {
  if (!dialable.test(number)) Toast.make('号码有误，无法拨打', 2000).show();
  else if (!MyNativeProxy.callPhoneNo(number)) {
    Object.assign(document.createElement('a'), { href: `tel:${encodeURIComponent(number)}` }).click();
  }
}
