const holdTime = 500;
/** A finger that moves further than this scrolls. */
const stillness = 10;

/**
 * A listener for `pointerdown` that calls `action` when the finger has rested: `@pointerdown=${longPress(…)}`.
 * The tap that ends the press reaches nobody.
 */
export function longPress(action: () => void): (down: PointerEvent) => void {
  return (down) => {
    let isHeld = false;
    const timer = setTimeout(() => {
      isHeld = true;
      action();
    }, holdTime);
    const stop = () => clearTimeout(timer);
    const end = () => {
      stop();
      for (const [type, listener] of listeners) removeEventListener(type, listener, true);
    };
    const onMove = ({ clientX, clientY }: PointerEvent) => {
      if (Math.hypot(clientX - down.clientX, clientY - down.clientY) > stillness) stop();
    };
    const onClick = (click: Event) => {
      if (isHeld) click.stopPropagation();
      end();
    };
    const listeners = Object.entries({
      pointermove: onMove,
      pointerup: stop,
      click: onClick,
      // The phone's own menu would take the press.
      contextmenu: (menu: Event) => menu.preventDefault(),
      // Not every phone tells a tap after a long press: the next touch ends it, too.
      pointercancel: end,
      pointerdown: end,
    }) as [string, EventListener][];
    // Not by an abort signal: old web views would keep them all.
    for (const [type, listener] of listeners) addEventListener(type, listener, true);
  };
}
