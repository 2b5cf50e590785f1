/*
 * Runs an unbinding that the caller passes as a function, so that the request starts only once the
 * user has agreed. A failed call and a reply with any other result than the success code share one
 * failure text.
 */
import { UnbundResult } from '../../../shared/_enum/MyEnum';
import type { UnbundResp } from '../../../shared/model/hljs/UnbundResp';
import { send } from '../../core/calls';
import { clientFactory } from '../../core/MyFactoryImpl';
import { Dialogs } from '../../core/ui/dialog/Dialogs';

const doneText = '解绑成功!';
const failedText = '解绑失败，请重试!';

/**
 * `String` lets the result match the code whether it comes as a number or as text.
 */
const isUnbound = (reply: UnbundResp | null) => String(reply?.result) === UnbundResult.查询解绑成功.code;

/** Asks whether the mirror shall be unbound, makes the call, and goes back when it is. */
export function unbindMirror(question: string, call: () => Promise<UnbundResp | null>): void {
  const tellFailure = () => Dialogs.alert('系统提示', failedText);
  const unbind = async () => {
    const answer = await send(call, {
      about: unbindMirror,
      wait: '解绑中...',
      fail: tellFailure,
      ifLeft: (reply) => (isUnbound(reply) ? doneText : failedText),
    });
    if (!answer?.value) return;
    // Going back is the alert's callback, not a step right after it.
    if (isUnbound(answer.value)) Dialogs.alert('系统提示', doneText, () => clientFactory.goBack());
    else tellFailure();
  };
  Dialogs.confirm('系统提示', question, unbind, { ok: '继续' });
}
