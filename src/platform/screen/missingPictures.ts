/*
 * Marks the pictures that don't come: `base.css` draws a calm area there, which no style alone can do in every browser.
 */
for (const type of ['load', 'error']) {
  const mark = ({ target }: Event) =>
    target instanceof HTMLImageElement && target.toggleAttribute('data-missing', type === 'error');
  // These events don't bubble.
  document.addEventListener(type, mark, true);
}
// A page's own pictures may have failed before.
for (const image of document.images) image.toggleAttribute('data-missing', image.complete && !image.naturalWidth);
