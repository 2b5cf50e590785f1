import './page.css';

export const byId = <E extends HTMLElement>(id: string) => document.getElementById(id) as E;

/**
 * What the link names after its first "=", still encoded. Chat apps add parameters of their own, and anybody can
 * write a link: none is given for one that could change the request that it goes into.
 */
export function linkedName(): string | null {
  return /^\?\w+=((?:[\w.:+-]|%[\da-f]{2})+)(?:&|$)/i.exec(location.search)?.[1] ?? null;
}

/** Stands in place of the element's content. */
export function tellBadLink(element: Element): void {
  const notice = Object.assign(document.createElement('p'), { className: 'sharePage_notice' });
  notice.textContent = '链接无效，请向分享者重新索取。';
  element.replaceChildren(notice);
}

/** The server's text; none after any failure. */
export async function getText(address: string): Promise<string | null> {
  try {
    const response = await fetch(address, { cache: 'no-store', signal: AbortSignal.timeout?.(30_000) });
    return response.status === 200 ? await response.text() : null;
  } catch {
    return null;
  }
}

/** The decoded texts of the server's JSON object; none after any failure. */
export async function getTexts(address: string, decode: (text: string, name: string) => string) {
  try {
    const members = Object.entries(JSON.parse((await getText(address)) ?? ''));
    const texts = members.filter((member): member is [string, string] => typeof member[1] === 'string');
    return new Map(texts.map(([name, text]) => [name, decode(text, name)]));
  } catch {
    return null;
  }
}
