import type { Recorder } from './sound';

/** Phones play the first kind everywhere. */
const TYPES = ['audio/mp4', 'audio/webm'];

/** Asks for the microphone and records until it is stopped. */
export async function record(): Promise<Recorder> {
  const stream = await navigator.mediaDevices.getUserMedia({ audio: true });
  const mimeType = TYPES.find((type) => MediaRecorder.isTypeSupported(type));
  const recorder = new MediaRecorder(stream, { mimeType });
  const parts: Blob[] = [];
  recorder.ondataavailable = ({ data }) => parts.push(data);
  const ended = new Promise((resolve) => {
    recorder.onstop = resolve;
  });
  recorder.start();
  return {
    async stop() {
      if (recorder.state !== 'inactive') recorder.stop();
      for (const track of stream.getTracks()) track.stop();
      await ended;
      const type = recorder.mimeType.replace(/;.*/, '');
      return { data: new Blob(parts, { type }), type, ending: type.replace('audio/', '') };
    },
  };
}
