import { closeKeyboard } from './closeKeyboard';

/** The code of a key that still belongs to a word being composed: Safari tells it only so. */
const composing = 229;

/**
 * Enter leads to the next text box of a screen. In the last one it presses the `enterKeyButton`, and nothing where the
 * screen has none. What stands in a `<form>`, such as a search or a chat's line, hears Enter itself.
 */
export function leadByEnter(screen: HTMLElement): void {
  const findStops = () =>
    Array.from(screen.querySelectorAll<HTMLInputElement | HTMLButtonElement>('input, [data-on-enter]')).filter(
      (stop) => !stop.form && !stop.disabled && stop.getClientRects().length,
    );

  // A phone's keyboard reads the name of its key as it opens, which is after a touch.
  screen.addEventListener('pointerdown', () => {
    findStops().forEach((stop, at, { [at + 1]: next }) => {
      stop.setAttribute('enterkeyhint', next ? (next instanceof HTMLInputElement ? 'next' : 'go') : '');
    });
  });

  screen.addEventListener('keydown', (event) => {
    const { key, keyCode, isComposing, repeat, target } = event;
    if (key !== 'Enter' || isComposing || keyCode === composing || repeat) return;
    const stops = findStops();
    const at = stops.indexOf(target as HTMLInputElement);
    const next = stops[at + 1];
    if (at < 0 || !next) return;
    // The same press would go on to what has the focus by then, such as a dialog's key.
    event.preventDefault();
    if (next instanceof HTMLInputElement) {
      next.focus();
      return;
    }
    next.click();
    // Whoever has to correct something types on; below a waiting nobody does.
    if (document.activeElement === target && document.querySelector('.overlay')) closeKeyboard();
  });
}
