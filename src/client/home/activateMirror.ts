/*
 * Scans a code and sends it to the server with the user's id. The answer decides where the user
 * goes: on success to the mirror's own place, after a null answer home, and otherwise nowhere,
 * with a message to try again.
 */
import { NotOffered, shell } from '../../platform/shell';
import { WebTransException } from '../../shared/rpc/WebTransException';
import { ignore, send } from '../core/calls';
import { clientFactory } from '../core/MyFactoryImpl';
import { MyRPC } from '../core/MyRPC';
import { MySession } from '../core/MySession';
import { MessageDialog } from '../core/ui/dialog/MessageDialog';
import { Toast } from '../core/ui/dialog/Toast';
import { HomePlace, JhhsjlPlace } from '../places';

const { placeController } = clientFactory;
const activated = '0000';
const refusedText = '激活失败，请重新激活！';

/** A new mirror shows a code: whoever scans it becomes its owner. */
export async function scanMirrorCode(): Promise<void> {
  // A failed scan is dealt with here and gives `undefined`, which the type check below then stops.
  const code = await shell.scanBarcode().catch((failure) => {
    if (failure instanceof NotOffered) Toast.make('请在手机客户端中扫描二维码', 3000).show();
    else ignore(failure);
  });
  // Some phones give nothing when the user gives up.
  if (typeof code === 'string') await activateMirror(code);
}

async function activateMirror(code: string): Promise<void> {
  // A blank text is still a string and gets this far; it leads home without asking the server.
  if (!code.trim()) {
    placeController.goTo(new HomePlace());
    return;
  }
  const answer = await send(() => MyRPC.hljs().hsjActiveV2(String(MySession.getUserId()), code), {
    wait: '正在激活，请稍后...',
    fail: tellFailure,
  });
  // A failure has already been told by `tellFailure`.
  if (!answer) return;
  if (answer.value === activated) {
    tell('后视镜激活成功，欢迎使用！');
    placeController.goTo(new JhhsjlPlace());
  } else if (answer.value === null) {
    tell('可能网络问题，激活失败。请稍后再试!');
    placeController.goTo(new HomePlace());
  } else {
    tell(refusedText);
  }
}

const tell = (text: string) => Toast.make(text, 3500).show();

function tellFailure(failure: unknown): void {
  // A `WebTransException` brings its own text for the user, shown in a dialog to be confirmed.
  // Anything else gets the general toast.
  if (failure instanceof WebTransException) {
    MessageDialog.show('系统提示', failure.message).setButtons(true, false);
  } else {
    tell(refusedText);
  }
}
