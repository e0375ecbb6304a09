/** One sound on the device's own player. */
export type SoundPlayer = {
  /** Must be called within the press that asks for it: browsers on iPhones play nothing otherwise. */
  play: () => void;
  pause: () => void;
  seek: (seconds: number) => void;
  /** Frees the player. */
  close: () => void;
};

/**
 * What a sound tells: that it stands elsewhere or has become known, that it halted by itself, that it has ended, that
 * the device can't play it.
 */
export type SoundPlayerListener = {
  onProgress: (time: number, duration: number) => void;
  onInterrupted: () => void;
  onEnd: () => void;
  onError: () => void;
};

/** What was spoken: a local address on phones, bytes in browsers. */
export type Recording = {
  data: string | Blob;
  type: string;
  /** How the name of its file ends. */
  ending: string;
};

export type Recorder = {
  /** How long the recording is by now, in milliseconds. */
  getTime: () => number;
  /** Ends the recording and frees the microphone. Fails when nothing was recorded. */
  stop: () => Promise<Recording>;
};
