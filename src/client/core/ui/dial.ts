import { MyNativeProxy } from '../MyNativeProxy';
import { Toast } from './dialog/Toast';

/**
 * Opens the phone's dialler with the number; a plain browser does so by its own means. Most numbers come from the server:
 * a dialling code, which has a "*" or "#", could divert the user's calls.
 */
export function dial(number: string): void {
  if (!/^\+?[\d -]+$/.test(number.trim())) Toast.make('号码有误，无法拨打', 2000).show();
  else if (!MyNativeProxy.callPhoneNo(number)) {
    Object.assign(document.createElement('a'), { href: `tel:${encodeURIComponent(number)}` }).click();
  }
}
