import { type Recording, shell } from '../../../platform/shell';
import { MyNativeProxy } from '../../core/MyNativeProxy';

/** Through the phone's native recorder where it has one; fails when there is no microphone at all. */
export async function startRecording(): Promise<Recording> {
  let address = '';
  MyNativeProxy.startRecord((path) => {
    address = path;
  });
  if (!address) return shell.startRecording();
  return {
    async stop() {
      let content = '';
      MyNativeProxy.stopRecord((text) => {
        content = text;
      });
      return { address, content };
    },
  };
}
