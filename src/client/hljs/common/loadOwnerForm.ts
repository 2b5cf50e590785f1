import { WebTransException } from '../../../shared/rpc/WebTransException';
import { type Answer, ask } from '../../core/calls';
import { clientFactory } from '../../core/MyFactoryImpl';
import { MyRPC } from '../../core/MyRPC';
import { MySession } from '../../core/MySession';
import { Dialogs } from '../../core/ui/dialog/Dialogs';
import { insurerParam } from '../params';
import { OwnerForm } from './OwnerForm';

const nothingOnFile = 'L-C14';

const isNothingOnFile = (failure: unknown) => failure instanceof WebTransException && failure.code === nothingOnFile;

/** A form with the user's data as the server has it on file. None after a failure: saved, it would erase that data. */
export async function loadOwnerForm(): Promise<Answer<OwnerForm> | undefined> {
  const call = MyRPC.hljs()
    .getHljsRegisterData(String(MySession.getUserId()))
    .catch((failure) => {
      if (isNothingOnFile(failure)) return null;
      throw failure;
    });
  const saved = await ask(call, {
    fail: (failure) =>
      failure instanceof WebTransException && failure.message && Dialogs.alert('系统提示', failure.message),
  });
  if (!saved) return;
  const { code = null, name = null } = clientFactory.getParam(insurerParam) ?? {};
  const form = new OwnerForm({ insurerCode: code, insurerName: name });
  // The number may be another vehicle's.
  if (saved.value) form.show({ ...saved.value, vin: null });
  return { value: form };
}
