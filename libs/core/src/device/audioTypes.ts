/** Controls one sound in the device's audio player. */
export type SoundPlayer = {
  /** Must be called directly in the handler of a press. Otherwise browsers on iPhones refuse to play. */
  play: () => void;
  pause: () => void;
  seek: (seconds: number) => void;
  /** Stops the sound and frees its memory. The player can't be used afterwards. */
  close: () => void;
};

export type SoundPlayerCallbacks = {
  onProgress: (positionSeconds: number, durationSeconds: number) => void;
  /** The sound has paused without a call of `pause`, for example because of a phone call. */
  onInterrupted: () => void;
  onEnd: () => void;
  /** The device can't play the sound. */
  onError: () => void;
};

export type Recording = {
  /** The sound itself: a file URI on phones, a blob in browsers. */
  data: string | Blob;
  /** The MIME type. */
  type: string;
  /** Without a dot, for example "m4a". */
  fileExtension: string;
};

export type Recorder = {
  /** The length of the recording so far, in milliseconds. */
  getRecordedMs: () => number;
  /** Ends the recording and frees the microphone. Rejects if nothing was recorded. */
  stop: () => Promise<Recording>;
};
