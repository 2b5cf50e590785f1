/*
 * Sends texts, pictures and repeated messages, each through the chat inside the shared send
 * helper. A text first passes the server's emoji check; a result of false, unlike a failure, means
 * that the check refused it, and giveBack returns the words to the box. Failures differ in what
 * they say: a picture's is silent, a text's speaks only if the check wasn't passed, and a repeated
 * message's shows a toast.
 */
import { ChatType } from '../../shared/_enum/ChatType';
import { InsureChat } from '../../shared/model/insurance/InsureChat';
import { AnalyticsUtil } from '../core/AnalyticsUtil';
import { ask, send } from '../core/calls';
import { MyRPC } from '../core/MyRPC';
import { Dialogs } from '../core/ui/dialog/Dialogs';
import type { MTextBox } from '../core/ui/form/MTextBox';
import { jpegAddress } from '../core/ui/photo/photoTile';
import { getPicture, showLoading } from '../core/ui/photo/takePhoto';
import { StringUtil } from '../core/util/StringUtil';
import type { ManagerChat } from './ManagerChat';
import { tell, weakNetwork } from './notices';
import { touchPosition } from './position';

/* What the user sends from the chat. A message that fails gets its mark; only who has left is told in words. */

const track = (label: string) => AnalyticsUtil.trackEventChecked('客户经理', '点击', label);
const sendingPicture = '图片发送中...';
const hasEmoji = (text: string | null) => MyRPC.insurance().isContainEmoji(StringUtil.trimToEmpty(text));

function giveBack(box: MTextBox, contents: string | null): void {
  // The user may have written on meanwhile.
  box.setText(contents + box.getText());
  tell('请不要输入表情');
}

export async function sendText(chat: ManagerChat, box: MTextBox): Promise<void> {
  const contents = box.getText();
  if (!StringUtil.trimToEmpty(contents)) {
    // Blank text never becomes a message, yet the server is asked first. The answer is an object,
    // so even a value of false brings the alert; a failed call gives the weak network toast
    // instead.
    const answer = await ask(hasEmoji(contents), { about: box, fail: () => tell(weakNetwork) });
    if (answer) Dialogs.alert('系统提示', '提交内容不能为空...', () => box.setFocus());
    return;
  }
  // Emptied before the check, so that the user can write on; a refused text goes back in front of
  // the new words.
  box.setText('');
  const message = new InsureChat({ chattype: ChatType.文字.code, contents });
  // Tells a failure of the check from one of the sending: once it is true, the fail handler says
  // nothing.
  let isChecked = false;
  const sent = await send(
    (nextStep) =>
      chat.send(message, async () => {
        if (await hasEmoji(contents)) return false;
        nextStep();
        isChecked = true;
        track('发送');
        return true;
      }),
    {
      about: message,
      // The line that it should go back into is gone with its screen.
      keep: (isFit, isLeft) => isFit || !isLeft || chat.keepUnsent(message),
      fail: () => isChecked || tell(weakNetwork),
    },
  );
  if (sent?.value === false) giveBack(box, contents);
}

export async function sendPicture(chat: ManagerChat, source: 'camera' | 'library'): Promise<void> {
  const correctOrientation = source === 'camera';
  const taking = getPicture({ source, quality: 25, maxWidth: 1280, maxHeight: 960, correctOrientation });
  // Not awaited, so the picture doesn't wait for a position.
  touchPosition();
  const taken = await ask(taking, { wait: showLoading, fail: () => tell('获取图片失败,请重试') });
  if (!taken) return;
  const message = new InsureChat({ chattype: ChatType.图片.code, format: 'jpg', mediaInfo: jpegAddress(taken.value) });
  await send(() => chat.send(message), { about: message, wait: sendingPicture, fail() {} });
}

export async function resend(chat: ManagerChat, message: InsureChat, box: MTextBox): Promise<void> {
  // A further tap while a message is being resent does nothing.
  if (chat.isResending) return;
  const { chattype, contents } = message;
  const sent = await send(
    (nextStep) =>
      chat.resend(message, nextStep, async () => {
        // It may have been cut off before its check.
        if (chattype === ChatType.文字.code && (await hasEmoji(contents))) return false;
        nextStep();
        return true;
      }),
    {
      about: message,
      wait: chattype === ChatType.图片.code && sendingPicture,
      fail: () => tell('发送失败,请重试'),
    },
  );
  // Only a refused text gets past here. It leaves the unsent messages because its words return to
  // the box, and would otherwise stand in both places.
  if (sent?.value !== false) return;
  chat.removeUnsent(message);
  giveBack(box, contents);
}
