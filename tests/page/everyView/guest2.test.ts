/*
 * Runs the shared tryEveryView routine for 'guest' with the argument 1.
 */
import { tryEveryView } from '../../support/everyView';

tryEveryView('guest', 1);
