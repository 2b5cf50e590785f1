/*
 * Runs the shared tryEveryView routine for 'user' with the argument 2.
 */
import { tryEveryView } from '../../support/everyView';

tryEveryView('user', 2);
