import type { Page } from 'playwright';
import { guideSeen, type useApp } from './app';
import { comeToRest, leave, pass, tap } from './steps';

/** The map has been open before, at the city's centre: it starts at once. */
const storage = { ...guideSeen, 'LastMapCenter.{}': '{"lat":30.59276,"lng":114.30524}' };

/** Taps from home to the road map, and presses a key of the sample phone's panel. */
export async function openRoadMap(
  app: ReturnType<typeof useApp>,
  key = 'Stand',
  prepare?: (page: Page) => Promise<unknown>,
) {
  const page = await app.open({ user: '13800000000', storage });
  await comeToRest(page, 0);
  // The browser's own position would be a refusal.
  await page.evaluate(() => Object.assign(navigator.geolocation, { watchPosition: () => 0 }));
  await prepare?.(page);
  await leave(page, () => tap(page, '路上'));
  await tap(page, key);
  await drive(page, 1);
  return page;
}

/** Lets seconds go by, with room for the server's answers in between. */
export async function drive(page: Page, seconds: number): Promise<void> {
  for (let left = seconds; left > 0; left -= 10) {
    await pass(page, Math.min(left, 10) * 1000);
    await comeToRest(page, 0);
  }
}

/** The markers with this picture, such as `shiguA`. */
export const marker = (page: Page, picture: string) => page.locator(`.LeafletMap img[src$="/${picture}.png"]`);

/** Taps the first of them, also where another one lies on it. */
export async function tapMarker(page: Page, picture: string): Promise<void> {
  await marker(page, picture).first().waitFor({ state: 'attached' });
  await marker(page, picture).first().dispatchEvent('click');
}
