import { Mobile } from './Mobile';

Mobile.start();
