/** What the boxes of a screen hold, each under its name. Plain data, fit for JSON. */
export type FormValues = readonly (readonly [name: string, value: string])[];

type Box = HTMLInputElement | HTMLTextAreaElement | HTMLButtonElement;

/**
 * The boxes that are kept. One that isn't a text is a button with a `value`, and takes an earlier value by a `refill`
 * event. Passwords and codes are asked for anew.
 */
const boxes = 'input:not([type=password]):not([type=file]):not([aria-label*=验证码]), textarea, button[value]';

/** The boxes that are the user's work. The screen fills in the others: by then it may be another day, or vehicle. */
const touched = new WeakSet<Element>();

export function watchBoxes(): void {
  const touch = ({ target }: Event) => {
    const box = (target as Element).closest(boxes);
    if (box) touched.add(box);
  };
  for (const type of ['input', 'click', 'refill']) document.body.addEventListener(type, touch, true);
}

/** Of two boxes with the same name, the second one gets a longer name. */
export function boxesOf(screen: Element) {
  const found = new Map<string, Box>();
  for (const box of screen.querySelectorAll<Box>(boxes)) {
    // A chat keeps its line by itself.
    if (box.closest('.ButtomBarWidget')) continue;
    const section = box.closest('section')?.ariaLabel ?? '';
    let name = section + (box.name || box.ariaLabel || box.textContent.trim());
    while (found.has(name)) name += '+';
    found.set(name, box);
  }
  return found;
}

/** What an earlier page has left for boxes that don't stand yet, by their screen. */
export const waiting = new WeakMap<Element, ReadonlyMap<string, string>>();

/** What the user has put into the screen's boxes, and what still waits for its box. */
export function readForm(screen: Element): FormValues {
  const here = [...boxesOf(screen)].flatMap(([name, box]) => (touched.has(box) ? [[name, box.value] as const] : []));
  return [...here, ...(waiting.get(screen) ?? [])];
}
