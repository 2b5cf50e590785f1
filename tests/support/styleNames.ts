/** Style sheets by their path. */
type Sheets = Readonly<Record<string, string>>;

/** Established names that stay although they break the rule. Each is still declared once. */
const keptNames = ['.newToast'];

/**
 * All sheets share one page and load in any order, so each keeps to names of its own: the first class
 * of every selector, and every keyframes name, is the file's name, alone or with `_part`. Case doesn't
 * count, and "Setup", "View" and "Widget" may be left out. Bare words such as `.card`, and selectors
 * without a class, belong to base.css.
 */
export function styleNameFaults(sheets: Sheets): string[] {
  const faults = new Set<string>();
  const owners = new Map<string, string>();
  for (const [path, css] of Object.entries(sheets)) {
    const file = path.replace(/^.*\/|\.css$/g, '');
    const short = file.replace(/^Setup|(View|Widget)$/g, '');
    const own = new RegExp(`^(\\.|@keyframes )(${file}|${short})(_|$)`, 'i');
    const isShared = path.endsWith('ui/base.css') || path.endsWith('ui/tokens.css');
    for (const head of topLevelHeads(css)) {
      const name = head.match(/^@keyframes \S+|\.[a-z_][\w-]*/i)?.[0];
      const tell = (fault: string) => faults.add(`${path}: "${name ?? head}" ${fault}`);
      if (name && !owners.has(name)) owners.set(name, path);
      if (name && owners.get(name) !== path) tell(`is declared in ${owners.get(name)}, too`);
      if (isShared || keptNames.includes(name ?? '')) continue;
      if (!name) tell(`reaches every screen: put it below a class such as .${short}_part`);
      else if (/[. ][a-z]+$/.test(name)) tell(`is a bare word: call it ${short}_part, or nest it below such a class`);
      else if (!own.test(name))
        tell(`isn't named after its file: call it ${short}_part, or nest it below such a class`);
    }
  }
  return [...faults];
}

/** Every selector and `@keyframes name` that stands in no other rule than conditions such as `@media`. */
function topLevelHeads(css: string): string[] {
  const heads: string[] = [];
  const open: string[] = [];
  for (const [, text = '', mark] of css.replace(/\/\*.*?\*\/|"[^"]*"/gs, '').matchAll(/([^{};]*)([{};])/g)) {
    if (mark === '}') open.pop();
    if (mark !== '{') continue;
    const head = text.trim().replace(/\s+/g, ' ');
    // A comma in brackets, as in `:has(a, b)`, doesn't end a selector.
    if (open.every(isCondition) && !isCondition(head)) heads.push(...head.split(/, ?(?![^(]*\))/));
    open.push(head);
  }
  return heads;
}

const isCondition = (head: string) => head.startsWith('@') && !head.startsWith('@keyframes');
