/** Loads the analytics service's script, which counts the page as one of that site. */
export function countPage(siteId: string): void {
  if (!__PAGE__.analyticsScriptUrl || !siteId) return;
  const script = document.createElement('script');
  script.src = __PAGE__.analyticsScriptUrl + siteId;
  document.head.append(script);
}
