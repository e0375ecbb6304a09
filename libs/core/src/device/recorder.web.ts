import type { Recorder } from './sound';

/** Phones play the first kind everywhere. */
const TYPES = ['audio/mp4', 'audio/webm'];

/** Asks for the microphone and records until it is stopped. */
export async function startRecording(): Promise<Recorder> {
  const stream = await navigator.mediaDevices.getUserMedia({ audio: true });
  const mimeType = TYPES.find((type) => MediaRecorder.isTypeSupported(type));
  const recorder = new MediaRecorder(stream, { mimeType });
  const parts: Blob[] = [];
  recorder.ondataavailable = ({ data }) => parts.push(data);
  const ended = new Promise((resolve) => {
    recorder.onstop = resolve;
  });
  recorder.start();
  const start = performance.now();
  return {
    getTime: () => performance.now() - start,
    async stop() {
      if (recorder.state !== 'inactive') recorder.stop();
      for (const track of stream.getTracks()) track.stop();
      await ended;
      const type = recorder.mimeType.replace(/;.*/, '');
      const data = new Blob(parts, { type });
      if (!data.size) throw new Error('Nothing was recorded');
      return { data, type, ending: type.replace('audio/', '') };
    },
  };
}
