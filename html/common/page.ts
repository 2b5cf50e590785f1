import './page.css';
import '../../src/platform/screen/missingPictures';

export const byId = <E extends HTMLElement>(id: string) => document.getElementById(id) as E;

/**
 * What the link names after its first "=", still encoded. Chat apps add parameters of their own, and anybody can
 * write a link: none is given for one that could change the request that it goes into, or climb a path. An encrypted
 * id may hold "/" and "=".
 */
export function linkedName(): string | null {
  const name = /^\?\w+=((?:[\w.:+/=,@~*!$-]|%[\da-f]{2})+)(?:&|$)/i.exec(location.search)?.[1];
  return name && !name.includes('..') ? name : null;
}

/** Stands in place of the element's content. */
export function tell(element: Element, textContent: string): void {
  element.replaceChildren(Object.assign(document.createElement('p'), { className: 'sharePage_notice', textContent }));
}

export const tellBadLink = (element: Element) => tell(element, '链接无效，请向分享者重新索取。');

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
