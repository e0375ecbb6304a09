import type { Recorder } from './audioTypes';

/** The first supported type is used. MP4 comes first because all phones can play it. */
const PREFERRED_MIME_TYPES = ['audio/mp4', 'audio/webm'];

/** Requests access to the microphone and records until `stop` is called. */
export async function startRecording(): Promise<Recorder> {
  const stream = await navigator.mediaDevices.getUserMedia({ audio: true });
  const mimeType = PREFERRED_MIME_TYPES.find((type) => MediaRecorder.isTypeSupported(type));
  const recorder = new MediaRecorder(stream, { mimeType });
  const chunks: Blob[] = [];
  recorder.ondataavailable = ({ data }) => chunks.push(data);
  const stopEvent = new Promise((resolve) => {
    recorder.onstop = resolve;
  });
  recorder.start();
  const startTime = performance.now();
  return {
    getRecordedMs: () => performance.now() - startTime,
    async stop() {
      if (recorder.state !== 'inactive') recorder.stop();
      for (const track of stream.getTracks()) track.stop();
      await stopEvent;
      const type = recorder.mimeType.replace(/;.*/, '');
      const data = new Blob(chunks, { type });
      if (!data.size) throw new Error('Nothing was recorded');
      return { data, type, fileExtension: type.replace('audio/', '') };
    },
  };
}
