import { WebTransException } from '../../../shared/rpc/WebTransException';
import { clientFactory } from '../../core/MyFactoryImpl';
import { Dialogs } from '../../core/ui/dialog/Dialogs';
import { Toast } from '../../core/ui/dialog/Toast';

export function tellBadNetwork(): void {
  Toast.make('网络连接不给力', 3000).show();
}

/** The `fail` of a console's calls: a refusal leads out of the screen, a bad network doesn't. */
export function handleRemoteFailure(failure: unknown): void {
  if (failure instanceof WebTransException)
    Dialogs.alert('系统提示', failure.message ?? '', () => clientFactory.goBack());
  else tellBadNetwork();
}
