import { contentOf, dataAddress } from './pictures';
import type { Recording } from './Shell';

/** Players can tell the length of the first kind only. */
const types = ['audio/mp4', 'audio/webm'];

export async function startRecording(): Promise<Recording> {
  const stream = await navigator.mediaDevices.getUserMedia({ audio: true });
  const mimeType = types.find((type) => MediaRecorder.isTypeSupported(type));
  const recorder = new MediaRecorder(stream, { ...(mimeType && { mimeType }), audioBitsPerSecond: 24_000 });
  const parts: Blob[] = [];
  recorder.addEventListener('dataavailable', ({ data }) => parts.push(data));
  // Also when the microphone fails: what was said until then counts.
  const stopped = new Promise((resolve) => recorder.addEventListener('stop', resolve));
  recorder.start();
  return {
    async stop() {
      if (recorder.state !== 'inactive') recorder.stop();
      for (const track of stream.getTracks()) track.stop();
      await stopped;
      const address = await dataAddress(new Blob(parts, { type: recorder.mimeType }));
      return { address, content: contentOf(address) };
    },
  };
}
