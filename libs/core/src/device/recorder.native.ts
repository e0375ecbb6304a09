import {
  AudioModule,
  RecordingPresets,
  requestRecordingPermissionsAsync,
  setAudioModeAsync,
} from 'expo-audio';
import type { Recorder } from './sound';

/** Asks for the microphone and records until it is stopped. */
export async function record(): Promise<Recorder> {
  const { granted } = await requestRecordingPermissionsAsync();
  if (!granted) throw new Error('No access to the microphone');
  await setAudioModeAsync({ allowsRecording: true, playsInSilentMode: true });
  const recorder = new AudioModule.AudioRecorder({});
  await recorder.prepareToRecordAsync(RecordingPresets.HIGH_QUALITY);
  recorder.record();
  return {
    async stop() {
      await recorder.stop();
      await setAudioModeAsync({ allowsRecording: false });
      if (!recorder.uri) throw new Error('Nothing was recorded');
      return { data: recorder.uri, type: 'audio/mp4', ending: 'm4a' };
    },
  };
}
