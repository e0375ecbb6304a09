import { createAudioPlayer, setAudioModeAsync } from 'expo-audio';
import type { Sound, SoundListener } from './sound';

const TICK = 100;

/** She presses play: the switch that mutes the phone is meant for others. */
export const MODE = {
  playsInSilentMode: true,
  interruptionMode: 'doNotMix',
  allowsRecording: false,
  shouldPlayInBackground: false,
  shouldRouteThroughEarpiece: false,
} as const;

/** A received sound lies on the device already. */
export const saveAudio = (_name: string, uri: string) => uri;

export const dropAudio = (_source: string) => undefined;

export function openSound(source: string, { onTime, onHalt, onEnd }: SoundListener): Sound {
  const player = createAudioPlayer(source, { updateInterval: TICK });
  let isHeard = false;
  const listening = player.addListener('playbackStatusUpdate', (status) => {
    const { didJustFinish, isLoaded, isBuffering, playing, currentTime, duration } = status;
    const wasHeard = isHeard;
    isHeard = playing || (wasHeard && isBuffering && !didJustFinish);
    if (didJustFinish) return onEnd();
    if (isLoaded) onTime(currentTime, duration || 0);
    // A call has come, or another app plays.
    if (wasHeard && !isHeard) onHalt();
  });
  return {
    play() {
      setAudioModeAsync(MODE).catch(() => undefined);
      player.play();
    },
    pause: () => player.pause(),
    seek: (seconds) => void player.seekTo(seconds).catch(() => undefined),
    close() {
      listening.remove();
      player.remove();
    },
  };
}
