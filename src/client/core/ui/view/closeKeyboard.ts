import { MyNativeProxy } from '../../MyNativeProxy';

/** A browser's keyboard goes with the focus, a phone shell's is told. */
export function closeKeyboard(): void {
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
  MyNativeProxy.closeKeyboard();
}
