/**
 * Passes the app's events on to the analytics service, whose script can't know its site inside the
 * app's own page. The app shows this page in a hidden frame and posts its events there.
 */

/** The service's script takes its commands from here. */
const commands: unknown[][] = [];
Object.assign(window, { analyticsCommands: commands });

if (__PAGE__.analyticsScriptUrl) {
  const script = document.createElement('script');
  script.src = __PAGE__.analyticsScriptUrl + __PAGE__.analyticsSiteId;
  document.head.append(script);
}

addEventListener('message', ({ data }) => {
  if (typeof data !== 'string') return;
  const [kind, first, second, label] = data.split('_');
  if (kind === 'trackPageview') commands.push(['_trackPageview', `/virtual/${first}/${second}`]);
  else if (kind === 'trackEvent') commands.push(['_trackEvent', first, second, label]);
  else return;
  console.debug(`${kind}:${data}`);
});
