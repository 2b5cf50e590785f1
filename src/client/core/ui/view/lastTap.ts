/** An `output` is what the screen has worked out, such as a price that may change. */
const entries = 'input, textarea, output, [aria-checked], [aria-pressed], .PickerBox button, img[src^="data:"]';

/** Gives what the last tap on a screen was about: the control, and what the form holds by now. */
export function watchTaps(screen: HTMLElement): () => readonly unknown[] | undefined {
  let control: Element | undefined;
  screen.addEventListener(
    'click',
    ({ target }) => {
      control = (target as Element).closest('button, a, input, textarea') ?? (target as Element);
    },
    true,
  );
  return () => control && [control, ...Array.from(screen.querySelectorAll(entries), entryOf)];
}

/** A picker's label holds its value. */
function entryOf(element: Element): string | null {
  if (element instanceof HTMLImageElement) return element.src;
  if (element instanceof HTMLInputElement || element instanceof HTMLTextAreaElement) return element.value;
  if (element instanceof HTMLOutputElement) return element.value;
  return element.ariaChecked ?? element.ariaPressed ?? element.ariaLabel;
}
