import { createAudioPlayer, setAudioModeAsync, setIsAudioActiveAsync } from 'expo-audio';
import { AppState, Platform } from 'react-native';
import type { SoundPlayer, SoundPlayerCallbacks } from './audioTypes';

const PROGRESS_INTERVAL_MS = 100;

/** Playback starts only when the user presses play, so it ignores the switch that mutes the phone. */
const AUDIO_MODE = {
  playsInSilentMode: true,
  interruptionMode: 'doNotMix',
  shouldPlayInBackground: false,
  shouldRouteThroughEarpiece: false,
} as const;

const AUDIO_SESSION_END_DELAY_MS = 200;
let isRecordingAllowed = false;
let deactivationTimer: ReturnType<typeof setTimeout> | undefined;

/** Prepares the phone's audio for playing or recording. If `allowsRecording` is omitted, the previous setting stays. */
export function activateAudioSession({ allowsRecording = isRecordingAllowed } = {}): Promise<void> {
  isRecordingAllowed = allowsRecording;
  clearTimeout(deactivationTimer);
  return setAudioModeAsync({ ...AUDIO_MODE, allowsRecording });
}

/**
 * Lets other apps resume their sound on iPhones. The delay keeps them silent if the next voice message starts at once.
 * Android does this without our help.
 */
export function deactivateAudioSession() {
  clearTimeout(deactivationTimer);
  if (Platform.OS === 'ios' && !isRecordingAllowed)
    deactivationTimer = setTimeout(
      () => setIsAudioActiveAsync(false).catch(() => undefined),
      AUDIO_SESSION_END_DELAY_MS,
    );
}

/** Returns the URI unchanged: received files are stored on the phone, where the player can open them. */
export const createPlayableUri = (_name: string, uri: string) => uri;

export const releasePlayableUri = (_soundUri: string) => undefined;

export function createSoundPlayer(
  soundUri: string,
  { onProgress, onInterrupted, onEnd, onError }: SoundPlayerCallbacks,
): SoundPlayer {
  // Without `keepAudioSessionActive`, expo-audio ends the audio session after playback, also during a recording.
  const player = createAudioPlayer(soundUri, {
    updateInterval: PROGRESS_INTERVAL_MS,
    keepAudioSessionActive: true,
  });
  let shouldPlay = false;
  let isPlayingOrBuffering = false;
  function pause() {
    if (shouldPlay) deactivateAudioSession();
    shouldPlay = false;
    // If the player isn't muted, the sound is audible for a moment when expo-audio resumes it by itself.
    player.muted = true;
    player.pause();
  }
  const statusSubscription = player.addListener('playbackStatusUpdate', (status) => {
    const { didJustFinish, isLoaded, isBuffering, playing, currentTime, duration, error } = status;
    if (error) return onError();
    // After a call or another app has interrupted a sound, expo-audio resumes it by itself, possibly hours later.
    // Pause it again: only the user may resume it.
    if (playing && !shouldPlay) return pause();
    const wasPlayingOrBuffering = isPlayingOrBuffering;
    isPlayingOrBuffering = playing || (wasPlayingOrBuffering && isBuffering && !didJustFinish);
    if (didJustFinish) return onEnd();
    if (isLoaded) onProgress(currentTime, duration || 0);
    // A call or another app has interrupted the sound.
    if (wasPlayingOrBuffering && !isPlayingOrBuffering) onInterrupted();
  });
  // In the background the player's status may arrive too late, so pause without waiting for it.
  const appStateSubscription = AppState.addEventListener('change', (state) => {
    if (state === 'background') onInterrupted();
  });
  return {
    play() {
      activateAudioSession().catch(() => undefined);
      shouldPlay = true;
      player.muted = false;
      player.play();
    },
    pause,
    seek: (seconds) => void player.seekTo(seconds).catch(() => undefined),
    close() {
      statusSubscription.remove();
      appStateSubscription.remove();
      pause();
      // `remove` only takes the player off expo-audio's list. `release` frees its memory.
      player.remove();
      player.release();
    },
  };
}
