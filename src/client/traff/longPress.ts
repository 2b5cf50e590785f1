const holdTime = 500;
/** A finger that moves further than this scrolls. */
const stillness = 10;

/**
 * A listener for `pointerdown` that calls `action` when the finger has rested: `@pointerdown=${longPress(…)}`.
 * The tap that ends the press reaches nobody.
 */
export function longPress(action: () => void): (down: PointerEvent) => void {
  return (down) => {
    const press = new AbortController();
    const options = { capture: true, signal: press.signal };
    let isHeld = false;
    const timer = setTimeout(() => {
      isHeld = true;
      action();
    }, holdTime);
    const end = () => {
      clearTimeout(timer);
      press.abort();
    };
    const onMove = ({ clientX, clientY }: PointerEvent) => {
      if (Math.hypot(clientX - down.clientX, clientY - down.clientY) > stillness) clearTimeout(timer);
    };
    const onClick = (click: Event) => {
      if (isHeld) click.stopPropagation();
      end();
    };
    addEventListener('pointermove', onMove, options);
    addEventListener('pointerup', () => clearTimeout(timer), options);
    addEventListener('click', onClick, options);
    // The phone's own menu would take the press.
    addEventListener('contextmenu', (menu) => menu.preventDefault(), options);
    // Not every phone tells a tap after a long press: the next touch ends it, too.
    for (const type of ['pointercancel', 'pointerdown']) addEventListener(type, end, options);
  };
}
