import { WebTransException } from '../../shared/rpc/WebTransException';
import { handleFailure } from '../core/MyAsyncCallback';
import { Dialogs } from '../core/ui/dialog/Dialogs';

/**
 * A `fail` for what was typed. Only the server can say that something is wrong with it: in its own words, or with this
 * text where it has none. Whatever else has failed says nothing about the form.
 */
export const tellRefusalOr =
  (text: string, title = '提示') =>
  (failure: unknown): void => {
    if (failure instanceof WebTransException) Dialogs.alert(title, failure.message || failure.detail || text);
    else handleFailure(failure);
  };
