/*
 * Runs the shared tryEveryView routine for 'user' with the argument 1.
 */
import { tryEveryView } from '../../support/everyView';

tryEveryView('user', 1);
