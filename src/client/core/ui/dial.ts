import { MyNativeProxy } from '../MyNativeProxy';

/** Opens the phone's dialler with the number; a plain browser does so by its own means. */
export function dial(number: string): void {
  if (MyNativeProxy.callPhoneNo(number)) return;
  Object.assign(document.createElement('a'), { href: `tel:${encodeURIComponent(number)}` }).click();
}
