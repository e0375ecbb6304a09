import { dataURItoBlob } from './dataUri';
import type { SoundPlayer, SoundPlayerListener } from './sound';

const TICK = 100;
const FAR = 1e7;
const PROOF = 300;

/** Makes a received sound playable: Safari plays nothing out of an address that holds it. */
export const saveAudio = (_name: string, uri: string) => URL.createObjectURL(dataURItoBlob(uri));

export const releaseAudio = (source: string) => URL.revokeObjectURL(source);

export function createSoundPlayer(
  source: string,
  { onProgress, onInterrupted, onEnd, onError }: SoundPlayerListener,
): SoundPlayer {
  const audio = new Audio(source);
  // A browser tells the time four times a second: the thumb would limp.
  let clock: ReturnType<typeof setInterval> | undefined;
  let failing: ReturnType<typeof setTimeout> | undefined;
  const tell = () => {
    if (Number.isFinite(audio.duration)) onProgress(audio.currentTime, audio.duration);
  };
  const stopClock = () => clearInterval(clock);
  // What she has started again meanwhile hasn't halted.
  const halt = () => {
    if (audio.paused && !audio.ended) onInterrupted();
  };

  audio.preload = 'metadata';
  // What browsers record doesn't say how long it is. They find out on the way to its end.
  let isSought = false;
  audio.ondurationchange = () => {
    if (audio.duration === Number.POSITIVE_INFINITY) {
      isSought = true;
      audio.currentTime = FAR;
    } else if (isSought) {
      isSought = false;
      audio.currentTime = 0;
    } else tell();
  };
  audio.onseeked = tell;
  audio.onplaying = () => {
    stopClock();
    clock = setInterval(tell, TICK);
  };
  // The browser itself pauses for a call, or when headphones are pulled out.
  audio.onpause = () => {
    stopClock();
    halt();
  };
  audio.onended = onEnd;
  audio.onerror = () => {
    const { currentTime } = audio;
    failing = setTimeout(() => {
      // Without a loudspeaker Firefox tells of a fault, and plays on.
      if (audio.currentTime !== currentTime) return;
      stopClock();
      onError();
    }, PROOF);
  };
  return {
    play: () => void audio.play().catch(halt),
    pause: () => audio.pause(),
    seek(seconds) {
      audio.currentTime = seconds;
    },
    close() {
      stopClock();
      clearTimeout(failing);
      audio.ondurationchange = audio.onseeked = audio.onplaying = audio.onpause = null;
      audio.onended = audio.onerror = null;
      audio.pause();
      audio.removeAttribute('src');
      audio.load();
    },
  };
}
