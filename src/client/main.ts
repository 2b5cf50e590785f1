import '../platform/standIns';
import { Mobile } from './Mobile';

// A task of its own: together with loading the modules it would block a cheap phone for too long.
setTimeout(Mobile.start);
