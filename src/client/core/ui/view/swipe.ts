const leastWidth = 100;
const mostHeight = 80;
/** A finger that ends this close to the edge has left the page. */
const edge = 10;

/** Calls `action` after a swipe to the right, however it was begun. */
export function onSwipeRight(element: HTMLElement, action: () => void): void {
  let start = { x: 0, y: 0 };
  let last = start;
  const pointOf = ({ touches }: TouchEvent) => ({ x: touches[0]?.pageX ?? 0, y: touches[0]?.pageY ?? 0 });
  const options = { passive: true };
  element.addEventListener(
    'touchstart',
    (event) => {
      start = last = pointOf(event);
    },
    options,
  );
  element.addEventListener(
    'touchmove',
    (event) => {
      last = pointOf(event);
    },
    options,
  );
  element.addEventListener('touchend', () => {
    const isSwipe = last.x - start.x >= leastWidth && Math.abs(last.y - start.y) <= mostHeight;
    if (isSwipe && last.x >= edge && last.y >= edge) action();
  });
}
