const leastWidth = 100;
const mostHeight = 80;
/** A finger that ends this close to the edge has left the page. */
const edge = 10;

/** Calls `action` after a swipe to the right, unless the finger scrolls something back. */
export function onSwipeRight(element: HTMLElement, action: () => void): void {
  let start = { x: 0, y: 0 };
  let last = start;
  let isOwn = true;
  const pointOf = ({ touches }: TouchEvent) => ({ x: touches[0]?.pageX ?? 0, y: touches[0]?.pageY ?? 0 });
  const options = { passive: true };
  element.addEventListener(
    'touchstart',
    (event) => {
      start = last = pointOf(event);
      isOwn = !movesSideways(event.target as Element, element);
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
    if (isOwn && isSwipe && last.x >= edge && last.y >= edge) action();
  });
}

/** A finger moves a wide table back to its beginning first. */
function movesSideways(target: Element | null, end: Element): boolean {
  if (!target || target === end) return false;
  return target.scrollLeft > 0 || movesSideways(target.parentElement, end);
}
