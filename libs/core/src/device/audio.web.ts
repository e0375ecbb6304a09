import type { SoundPlayer, SoundPlayerCallbacks } from './audioTypes';
import { dataURItoBlob } from './dataUri';

const PROGRESS_INTERVAL_MS = 100;
const SEEK_TARGET_BEYOND_END_SECONDS = 1e7;
const ERROR_CHECK_DELAY_MS = 300;

/**
 * Converts a received sound from a "data:" URL to a "blob:" URL, because Safari can't play audio from "data:" URLs.
 */
export const createPlayableUri = (_name: string, uri: string) => URL.createObjectURL(dataURItoBlob(uri));

export const releasePlayableUri = (soundUri: string) => URL.revokeObjectURL(soundUri);

export function createSoundPlayer(
  soundUri: string,
  { onProgress, onInterrupted, onEnd, onError }: SoundPlayerCallbacks,
): SoundPlayer {
  const audio = new Audio(soundUri);
  // Browsers report the playing time only four times a second. Without this timer, the progress bar would move in
  // visible steps.
  let progressTimer: ReturnType<typeof setInterval> | undefined;
  let errorTimer: ReturnType<typeof setTimeout> | undefined;
  const reportProgress = () => {
    if (Number.isFinite(audio.duration)) onProgress(audio.currentTime, audio.duration);
  };
  const stopProgressTimer = () => clearInterval(progressTimer);
  // `pause` events arrive late. Ignore the event if the user has resumed the sound in the meantime.
  const reportInterruption = () => {
    if (audio.paused && !audio.ended) onInterrupted();
  };

  audio.preload = 'metadata';
  // Files that browsers have recorded don't contain their duration. Seeking beyond the end makes the browser find it
  // out. After that, return to the beginning.
  let isFindingDuration = false;
  audio.ondurationchange = () => {
    if (audio.duration === Number.POSITIVE_INFINITY) {
      isFindingDuration = true;
      audio.currentTime = SEEK_TARGET_BEYOND_END_SECONDS;
    } else if (isFindingDuration) {
      isFindingDuration = false;
      audio.currentTime = 0;
    } else reportProgress();
  };
  audio.onseeked = reportProgress;
  audio.onplaying = () => {
    stopProgressTimer();
    progressTimer = setInterval(reportProgress, PROGRESS_INTERVAL_MS);
  };
  // Browsers pause the sound themselves, for example for a call or when headphones are unplugged.
  audio.onpause = () => {
    stopProgressTimer();
    reportInterruption();
  };
  audio.onended = onEnd;
  audio.onerror = () => {
    const { currentTime } = audio;
    errorTimer = setTimeout(() => {
      // Without an audio output, Firefox reports an error but plays on. If the time advances, ignore the error.
      if (audio.currentTime !== currentTime) return;
      stopProgressTimer();
      onError();
    }, ERROR_CHECK_DELAY_MS);
  };
  return {
    play: () => void audio.play().catch(reportInterruption),
    pause: () => audio.pause(),
    seek(seconds) {
      audio.currentTime = seconds;
    },
    close() {
      stopProgressTimer();
      clearTimeout(errorTimer);
      audio.ondurationchange = audio.onseeked = audio.onplaying = audio.onpause = null;
      audio.onended = audio.onerror = null;
      audio.pause();
      audio.removeAttribute('src');
      audio.load();
    },
  };
}
