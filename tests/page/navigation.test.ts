import { expect, test } from 'vitest';
import { guideSeen, useApp } from '../support/app';

const app = useApp();
const login = { 'LocalUserInfo.{}': '{"userid":1,"phoneno":"13800000000","pwkey":"key"}' };
const preLogin = '.preLogin';

test.each([
  ['the guide after an installation', {}, '.guide'],
  ['the guide after an update', { 'WebVersion.{}': '{"version":498}', ...login }, '.guide'],
  ['the login choice without a remembered login', { ...guideSeen, 'LocalUserInfo.{}': '{"userid":1}' }, preLogin],
  ['the login choice when the remembered login is damaged', { ...guideSeen, 'LocalUserInfo.{}': '{"userid":' }, preLogin],
])('starts with %s', async (_, storage, screen) => {
  const page = await app.open({ storage });
  await page.waitForSelector(screen);
  expect(await page.locator('#welcome').count()).toBe(0);
});
