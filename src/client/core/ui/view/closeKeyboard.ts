import { MyNativeProxy } from '../../MyNativeProxy';

/** A browser's keyboard closes when its box loses the focus; a phone's shell has to be told. */
export function closeKeyboard(): void {
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
  MyNativeProxy.closeKeyboard();
}
