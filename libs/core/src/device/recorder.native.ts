import {
  AudioModule,
  type AudioRecorder,
  type RecordingOptions,
  RecordingPresets,
  requestRecordingPermissionsAsync,
  setAudioModeAsync,
} from 'expo-audio';
import { MODE } from './audio.native';
import type { Recorder } from './sound';

/** The library describes it as it is in browsers. */
const { AudioRecorder: Device } = AudioModule as unknown as {
  AudioRecorder: new (options: Partial<RecordingOptions>) => AudioRecorder;
};

/** Asks for the microphone and records until it is stopped. */
export async function record(): Promise<Recorder> {
  const { granted } = await requestRecordingPermissionsAsync();
  if (!granted) throw new Error('No access to the microphone');
  await setAudioModeAsync({ ...MODE, allowsRecording: true });
  const recorder = new Device({});
  await recorder.prepareToRecordAsync(RecordingPresets.HIGH_QUALITY);
  recorder.record();
  return {
    async stop() {
      await recorder.stop();
      await setAudioModeAsync(MODE);
      if (!recorder.uri) throw new Error('Nothing was recorded');
      return { data: recorder.uri, type: 'audio/mp4', ending: 'm4a' };
    },
  };
}
