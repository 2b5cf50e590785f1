/** The texts of a screen's boxes, each with its name: what the user would have to type again. */
export type TypedTexts = readonly (readonly [name: string, text: string])[];

/** Passwords and codes are asked for anew. */
const boxesOf = (screen: Element) => [
  ...screen.querySelectorAll<HTMLInputElement | HTMLTextAreaElement>(
    'input:not([type=password], [type=file], [aria-label=验证码], [data-filed]), textarea',
  ),
];

export const readTexts = (screen: Element): TypedTexts =>
  boxesOf(screen).map((box) => [box.ariaLabel ?? '', box.value]);

/** Puts the texts back as if they were typed. Many a form stands only when an answer is here: what is typed first counts. */
export function retype(screen: Element, texts: TypedTexts): void {
  if (!texts.length || putBack(screen, texts)) return;
  const boxesToCome = new MutationObserver(() => putBack(screen, texts) && boxesToCome.disconnect());
  boxesToCome.observe(screen, { childList: true, subtree: true });
  screen.addEventListener('input', () => boxesToCome.disconnect(), { once: true });
}

/** False while the screen asks for something else. */
function putBack(screen: Element, texts: TypedTexts): boolean {
  const boxes = boxesOf(screen);
  if (texts.some(([name], at) => boxes[at]?.ariaLabel !== name)) return false;
  for (const [at, [, text]] of texts.entries()) {
    const box = boxes[at]!;
    if (box.value === text) continue;
    box.value = text;
    box.dispatchEvent(new InputEvent('input', { bubbles: true }));
  }
  return true;
}
