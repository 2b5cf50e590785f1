import { AnalyticsUtil } from '../AnalyticsUtil';
import { boxesOf, type FormValues, waiting } from './formValues';

/**
 * Puts the values back as if the user had filled them in, each as soon as its box stands, and once: what is typed or
 * chosen afterwards counts. So it has to begin before the user can touch the screen. Until `onForm` tells that there is a
 * form, as while nobody knows the user, the values belong to the next screen at this place as well.
 */
export function refillForm(screen: Element, values: FormValues, onForm: () => void): void {
  const left = new Map(values);
  waiting.set(screen, left);
  const refill = () => {
    const boxes = boxesOf(screen);
    if (boxes.size) onForm();
    for (const [name, box] of boxes) {
      const value = left.get(name);
      left.delete(name);
      // A radio button is only chosen; the others lose the choice by themselves.
      if (value === undefined || value === box.value || (value === 'false' && box.role === 'radio')) continue;
      // It was counted when the user did it.
      AnalyticsUtil.isPaused = true;
      if (box instanceof HTMLButtonElement) {
        box.dispatchEvent(new CustomEvent('refill', { detail: value }));
      } else {
        box.value = value;
        box.dispatchEvent(new InputEvent('input', { bubbles: true }));
      }
      AnalyticsUtil.isPaused = false;
    }
    return left.size === 0;
  };
  if (refill()) return;
  const boxesToCome = new MutationObserver(() => {
    if (!screen.isConnected || refill()) boxesToCome.disconnect();
  });
  boxesToCome.observe(screen, { childList: true, subtree: true });
}
