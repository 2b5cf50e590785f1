import '../src/platform/standIns';
import { loadScript } from './common/analytics';

/*
 * Passes the app's events on to the analytics service, whose script can't know its site inside the
 * app's own page. The app shows this page in a hidden frame and posts its events there. A page that a shared link opens
 * shows it, too, to be counted.
 */

/** The service's script takes its commands from the list of this name, and may put one of its own in its place. */
const name = __PAGE__.analyticsList;
const lists = window as unknown as Record<string, { push(command: string[]): unknown }>;
lists[name] ??= [];

loadScript(__PAGE__.analyticsSiteId);

addEventListener('message', ({ data, source }) => {
  if (typeof data !== 'string' || (source && source !== parent)) return;
  const [kind, first, second, label] = data.split('_');
  if (kind === 'trackPageview') lists[name].push(['_trackPageview', `/virtual/${first}/${second}`]);
  else if (kind === 'trackEvent') lists[name].push(['_trackEvent', first, second, label]);
  else return;
  console.debug(`${kind}:${data}`);
});
