import { countPage } from './common/analytics';

/*
 * Passes the app's events on to the analytics service, whose script can't know its site inside the
 * app's own page. The app shows this page in a hidden frame and posts its events there.
 */

/** The service's script takes its commands from here. */
const commands: unknown[][] = [];
Object.assign(window, { analyticsCommands: commands });

countPage(__PAGE__.analyticsSiteId);

addEventListener('message', ({ data, source }) => {
  if (typeof data !== 'string' || (source && source !== parent)) return;
  const [kind, first, second, label] = data.split('_');
  if (kind === 'trackPageview') commands.push(['_trackPageview', `/virtual/${first}/${second}`]);
  else if (kind === 'trackEvent') commands.push(['_trackEvent', first, second, label]);
  else return;
  console.debug(`${kind}:${data}`);
});
