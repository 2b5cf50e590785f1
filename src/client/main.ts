import '../platform/standIns';
import { Mobile } from './Mobile';

const style = document.querySelector<HTMLLinkElement>('link[rel=stylesheet]');
// An iPhone doesn't wait for the first sheet, which may still get lost.
if (style && !style.sheet) style.onload = Mobile.start;
// A task of its own: together with loading the modules it would block a cheap phone for too long.
else setTimeout(Mobile.start);
