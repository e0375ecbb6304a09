import { createAudioPlayer, setAudioModeAsync, setIsAudioActiveAsync } from 'expo-audio';
import { AppState, Platform } from 'react-native';
import type { SoundPlayer, SoundPlayerListener } from './sound';

const TICK = 100;

/** She presses play: the switch that mutes the phone is meant for others. */
const MODE = {
  playsInSilentMode: true,
  interruptionMode: 'doNotMix',
  shouldPlayInBackground: false,
  shouldRouteThroughEarpiece: false,
} as const;

const GAP = 200;
let isRecording = false;
let yielding: ReturnType<typeof setTimeout> | undefined;

/** Takes the phone's sound for a voice, or for a recording until it is taken back from that. */
export function activateAudioSession(records = isRecording): Promise<void> {
  isRecording = records;
  clearTimeout(yielding);
  return setAudioModeAsync({ ...MODE, allowsRecording: records });
}

/** Lets other apps go on with their sound, unless the next voice begins at once. Android does it by itself. */
export function deactivateAudioSession() {
  clearTimeout(yielding);
  if (Platform.OS === 'ios' && !isRecording)
    yielding = setTimeout(() => setIsAudioActiveAsync(false).catch(() => undefined), GAP);
}

/** A received sound lies on the device already. */
export const saveAudio = (_name: string, uri: string) => uri;

export const releaseAudio = (_source: string) => undefined;

export function createSoundPlayer(
  source: string,
  { onProgress, onInterrupted, onEnd, onError }: SoundPlayerListener,
): SoundPlayer {
  // The library would yield the session under a recording, too.
  const player = createAudioPlayer(source, { updateInterval: TICK, keepAudioSessionActive: true });
  let isWanted = false;
  let isHeard = false;
  function pause() {
    if (isWanted) deactivateAudioSession();
    isWanted = false;
    player.muted = true;
    player.pause();
  }
  const listening = player.addListener('playbackStatusUpdate', (status) => {
    const { didJustFinish, isLoaded, isBuffering, playing, currentTime, duration, error } = status;
    if (error) return onError();
    // The library goes on with what a call or another app has cut off, hours later and in company.
    if (playing && !isWanted) return pause();
    const wasHeard = isHeard;
    isHeard = playing || (wasHeard && isBuffering && !didJustFinish);
    if (didJustFinish) return onEnd();
    if (isLoaded) onProgress(currentTime, duration || 0);
    // A call has come, or another app plays.
    if (wasHeard && !isHeard) onInterrupted();
  });
  // Behind the app the status may come too late.
  const leaving = AppState.addEventListener('change', (state) => {
    if (state === 'background') onInterrupted();
  });
  return {
    play() {
      activateAudioSession().catch(() => undefined);
      isWanted = true;
      player.muted = false;
      player.play();
    },
    pause,
    seek: (seconds) => void player.seekTo(seconds).catch(() => undefined),
    close() {
      listening.remove();
      leaving.remove();
      pause();
      // It leaves the library's list, and only then the phone's memory.
      player.remove();
      player.release();
    },
  };
}
