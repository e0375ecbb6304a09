import { GlobalEvent, GlobalEvents } from '../events';
import { createSoundPlayer, releaseAudio, saveAudio } from './audio';
import { startRecording } from './recorder';
import type { Recorder, Recording, SoundPlayer } from './sound';

export const PlayStatus = { Stopped: 'stopped', Playing: 'playing', Paused: 'paused' } as const;
export type PlayStatus = (typeof PlayStatus)[keyof typeof PlayStatus];

export const RecordStatus = { Stopped: 'stopped', Recording: 'recording' } as const;
export type RecordStatus = (typeof RecordStatus)[keyof typeof RecordStatus];

/** The time is in milliseconds. */
export type RecordState = { status: RecordStatus; recordTime: number };

/** Times are in seconds. The duration is 0 until it is known. */
export type Playback = {
  playState: PlayStatus;
  playTime: number;
  duration: number;
  /** The device doesn't know how. */
  isUnplayable: boolean;
};

const STILL: Playback = { playState: PlayStatus.Stopped, playTime: 0, duration: 0, isUnplayable: false };

const SILENT: RecordState = { status: RecordStatus.Stopped, recordTime: 0 };
const TICK = 250;

/** The one that is heard. */
let heard: AudioController | undefined;

/** Plays a sound, or records one. Of all controllers only one is heard at a time. */
export class AudioController {
  playback = STILL;
  recording = SILENT;
  /** The sound that is open. */
  source?: string;
  private sound?: SoundPlayer;
  private readonly listeners = new Set<(playback: Playback) => void>();
  private recorder?: Promise<Recorder>;
  private clock?: ReturnType<typeof setInterval>;
  private readonly recordListeners = new Set<(recording: RecordState) => void>();

  /** Tells of each change, of the time too. Returns how to stop listening. */
  addPlayListener = (listener: (playback: Playback) => void) => {
    this.listeners.add(listener);
    return () => {
      this.listeners.delete(listener);
    };
  };

  /** Makes a received file playable. */
  saveAudio = saveAudio;

  /** Opens a sound. How long it is the device may tell only when it plays: then the listeners hear of it. */
  async getFileMeta(source: string): Promise<{ duration: number }> {
    this.open(source);
    if (this.playback.duration) return { duration: this.playback.duration };
    return new Promise((resolve) => {
      const stop = this.addPlayListener(({ duration }) => {
        if (!duration) return;
        stop();
        resolve({ duration });
      });
    });
  }

  play(source: string) {
    this.open(source);
    this.resume();
  }

  resume() {
    if (!this.sound) return;
    if (heard !== this) heard?.pause();
    heard = this;
    this.sound.play();
    this.change({ playState: PlayStatus.Playing });
  }

  pause() {
    if (this.playback.playState !== PlayStatus.Playing) return;
    this.change({ playState: PlayStatus.Paused });
    this.sound?.pause();
  }

  seek(seconds: number) {
    this.change({ playTime: seconds });
    this.sound?.seek(seconds);
  }

  /** Silence, and back to the beginning. */
  stop() {
    this.change({ playState: PlayStatus.Stopped, playTime: 0 });
    this.sound?.pause();
    this.sound?.seek(0);
  }

  /** Ends the sound and frees the player. */
  release() {
    if (heard === this) heard = undefined;
    this.sound?.close();
    if (this.source) releaseAudio(this.source);
    this.sound = this.source = undefined;
    this.change(STILL);
  }

  addRecordListener = (listener: (recording: RecordState) => void) => {
    this.recordListeners.add(listener);
    return () => {
      this.recordListeners.delete(listener);
    };
  };

  /** Fails when she doesn't let the app hear her. */
  async startRecord() {
    if (this.recorder) return;
    heard?.pause();
    const recorder = startRecording();
    this.recorder = recorder;
    let getTime: Recorder['getTime'];
    try {
      ({ getTime } = await recorder);
    } catch (failure) {
      this.recorder = undefined;
      throw failure;
    }
    // She has thought better of it while the device asked her.
    if (this.recorder !== recorder) return;
    const tell = () => this.tell({ status: RecordStatus.Recording, recordTime: getTime() });
    tell();
    this.clock = setInterval(tell, TICK);
  }

  /** Ends the recording, if there is one, and answers it. */
  async stopRecord(): Promise<Recording | undefined> {
    const recorder = this.recorder;
    this.recorder = undefined;
    clearInterval(this.clock);
    this.tell(SILENT);
    return (await recorder)?.stop();
  }

  private tell(recording: RecordState) {
    this.recording = recording;
    for (const listener of [...this.recordListeners]) listener(recording);
  }

  private open(source: string) {
    if (this.source === source) return;
    this.release();
    this.source = source;
    this.sound = createSoundPlayer(source, {
      onProgress: (playTime, duration) => this.change({ playTime, duration, isUnplayable: false }),
      onInterrupted: () => this.pause(),
      onEnd: () => this.stop(),
      onError: () => this.change({ ...STILL, isUnplayable: true }),
    });
  }

  private change(change: Partial<Playback>) {
    this.playback = { ...this.playback, ...change };
    for (const listener of [...this.listeners]) listener(this.playback);
  }
}

GlobalEvent.subscribe(GlobalEvents.StopAllAudio, () => heard?.stop());
