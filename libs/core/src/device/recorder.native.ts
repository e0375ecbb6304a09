import {
  AudioModule,
  type AudioRecorder,
  type RecordingOptions,
  RecordingPresets,
  requestRecordingPermissionsAsync,
} from 'expo-audio';
import { Platform } from 'react-native';
import { activateAudioSession, deactivateAudioSession } from './audio.native';
import type { Recorder } from './audioTypes';

/** expo-audio exports this class with the type of its web version, so the type is corrected here. */
const { AudioRecorder: NativeRecorder } = AudioModule as unknown as {
  AudioRecorder: new (options: Partial<RecordingOptions>) => AudioRecorder;
};

/** expo-audio selects the platform's options only in its React hook, which can't be used here. So select them here. */
const { ios, android, ...commonOptions } = RecordingPresets.HIGH_QUALITY;
const RECORDING_OPTIONS = { ...commonOptions, ...Platform.select<object>({ ios, android }) };

async function prepareAndStartRecorder() {
  await activateAudioSession({ allowsRecording: true });
  const recorder = new NativeRecorder(RECORDING_OPTIONS);
  await recorder.prepareToRecordAsync();
  recorder.record();
  return recorder;
}

async function endRecordingSession() {
  // During a call the phone may refuse this. Ignore the error, because the recording itself is complete.
  await activateAudioSession({ allowsRecording: false }).catch(() => undefined);
  deactivateAudioSession();
}

/** Requests access to the microphone and records until `stop` is called. */
export async function startRecording(): Promise<Recorder> {
  const { granted } = await requestRecordingPermissionsAsync();
  if (!granted) throw new Error('No access to the microphone');
  const recorder = await prepareAndStartRecorder().catch(async (error) => {
    await endRecordingSession();
    throw error;
  });
  return {
    // Use the recorder's own time: the phone doesn't record while the app is in the background.
    getRecordedMs: () => recorder.currentTime * 1000,
    async stop() {
      // Android returns an object, whose `url` is missing if nothing was recorded. iPhones return nothing.
      const result: unknown = await recorder.stop().finally(endRecordingSession);
      const uri = result ? (result as { url?: string }).url : recorder.uri;
      if (!uri) throw new Error('Nothing was recorded');
      return { data: uri, type: 'audio/mp4', fileExtension: 'm4a' };
    },
  };
}
