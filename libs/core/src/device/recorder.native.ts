import {
  AudioModule,
  type AudioRecorder,
  type RecordingOptions,
  RecordingPresets,
  requestRecordingPermissionsAsync,
} from 'expo-audio';
import { Platform } from 'react-native';
import { activateAudioSession, deactivateAudioSession } from './audio.native';
import type { Recorder } from './sound';

/** The library describes it as it is in browsers. */
const { AudioRecorder: Device } = AudioModule as unknown as {
  AudioRecorder: new (options: Partial<RecordingOptions>) => AudioRecorder;
};

/** The library takes a preset apart only for its own hook. */
const { ios, android, ...preset } = RecordingPresets.HIGH_QUALITY;
const OPTIONS = { ...preset, ...Platform.select<object>({ ios, android }) };

async function begin() {
  await activateAudioSession(true);
  const recorder = new Device(OPTIONS);
  await recorder.prepareToRecordAsync();
  recorder.record();
  return recorder;
}

async function end() {
  // During a call the phone may refuse: what was spoken before is there all the same.
  await activateAudioSession(false).catch(() => undefined);
  deactivateAudioSession();
}

/** Asks for the microphone and records until it is stopped. */
export async function startRecording(): Promise<Recorder> {
  const { granted } = await requestRecordingPermissionsAsync();
  if (!granted) throw new Error('No access to the microphone');
  const recorder = await begin().catch(async (failure) => {
    await end();
    throw failure;
  });
  return {
    // Behind the app the phone doesn't record.
    getTime: () => recorder.currentTime * 1000,
    async stop() {
      // Android answers with the file, unless there was nothing to write into it. iPhones answer nothing.
      const answer: unknown = await recorder.stop().finally(end);
      const uri = answer ? (answer as { url?: string }).url : recorder.uri;
      if (!uri) throw new Error('Nothing was recorded');
      return { data: uri, type: 'audio/mp4', ending: 'm4a' };
    },
  };
}
