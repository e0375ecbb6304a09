import { GlobalEvent, GlobalEvents } from '../events';
import { createPlayableUri, createSoundPlayer, releasePlayableUri } from './audio';
import type { Recorder, Recording, SoundPlayer } from './audioTypes';
import { startRecording } from './recorder';

export const PlayStatus = { Stopped: 'stopped', Playing: 'playing', Paused: 'paused' } as const;
export type PlayStatus = (typeof PlayStatus)[keyof typeof PlayStatus];

export const RecordStatus = { Stopped: 'stopped', Recording: 'recording' } as const;
export type RecordStatus = (typeof RecordStatus)[keyof typeof RecordStatus];

/** The state of the current recording. `recordTime` is in milliseconds. */
export type RecordState = { status: RecordStatus; recordTime: number };

export type Playback = {
  playState: PlayStatus;
  /** The playback position, in seconds. */
  playTime: number;
  /** In seconds. 0 until the device reports the duration. */
  duration: number;
  /** The device can't play this file, for example because of its format. */
  isUnplayable: boolean;
};

const INITIAL_PLAYBACK: Playback = {
  playState: PlayStatus.Stopped,
  playTime: 0,
  duration: 0,
  isUnplayable: false,
};

const NOT_RECORDING: RecordState = { status: RecordStatus.Stopped, recordTime: 0 };
const RECORD_TIME_INTERVAL_MS = 250;

/** The controller that played last. It is paused when another controller starts to play or record. */
let activeAudioController: AudioController | undefined;

/** Plays and records audio. Only one controller plays at a time: starting one pauses the other. */
export class AudioController {
  playback = INITIAL_PLAYBACK;
  recording = NOT_RECORDING;
  /** The URI of the loaded sound. */
  soundUri?: string;
  private player?: SoundPlayer;
  private readonly playbackListeners = new Set<(playback: Playback) => void>();
  private recorderPromise?: Promise<Recorder>;
  private recordingTimer?: ReturnType<typeof setInterval>;
  private readonly recordingListeners = new Set<(recording: RecordState) => void>();

  /** Calls the listener on every change, also of the playing time. Returns a function that unsubscribes. */
  addPlayListener = (listener: (playback: Playback) => void) => {
    this.playbackListeners.add(listener);
    return () => {
      this.playbackListeners.delete(listener);
    };
  };

  /** Converts a received file into a URI that `play` accepts. Other programs use the name `saveAudio`. */
  saveAudio = createPlayableUri;

  /**
   * Loads a sound and returns its duration. Some devices report the duration only after playback has started: the
   * promise stays pending until then. The duration is 0 if the device can't play the sound, and if the sound is
   * released or replaced before its duration is known.
   */
  async getFileMeta(soundUri: string): Promise<{ duration: number }> {
    this.loadSound(soundUri);
    const { duration: knownDuration, isUnplayable: isKnownUnplayable } = this.playback;
    if (knownDuration || isKnownUnplayable) return { duration: knownDuration };
    return new Promise((resolve) => {
      const unsubscribe = this.addPlayListener(({ duration, isUnplayable }) => {
        const isLoading = !duration && !isUnplayable && this.soundUri === soundUri;
        if (isLoading) return;
        unsubscribe();
        resolve({ duration });
      });
    });
  }

  play(soundUri: string) {
    this.loadSound(soundUri);
    this.resume();
  }

  resume() {
    if (!this.player) return;
    if (activeAudioController !== this) activeAudioController?.pause();
    activeAudioController = this;
    this.player.play();
    this.updatePlayback({ playState: PlayStatus.Playing });
  }

  pause() {
    if (this.playback.playState !== PlayStatus.Playing) return;
    this.updatePlayback({ playState: PlayStatus.Paused });
    this.player?.pause();
  }

  seek(seconds: number) {
    this.updatePlayback({ playTime: seconds });
    this.player?.seek(seconds);
  }

  /** Stops playing and returns to the beginning. The sound stays loaded. */
  stop() {
    this.updatePlayback({ playState: PlayStatus.Stopped, playTime: 0 });
    this.player?.pause();
    this.player?.seek(0);
  }

  /**
   * Stops the sound and frees the memory of its player. A sound that isn't released plays on after its screen has
   * closed.
   */
  release() {
    if (activeAudioController === this) activeAudioController = undefined;
    this.player?.close();
    if (this.soundUri) releasePlayableUri(this.soundUri);
    this.player = this.soundUri = undefined;
    this.updatePlayback(INITIAL_PLAYBACK);
  }

  addRecordListener = (listener: (recording: RecordState) => void) => {
    this.recordingListeners.add(listener);
    return () => {
      this.recordingListeners.delete(listener);
    };
  };

  /** Rejects if the user denies access to the microphone. */
  async startRecord() {
    if (this.recorderPromise) return;
    activeAudioController?.pause();
    const recorderPromise = startRecording();
    this.recorderPromise = recorderPromise;
    let getRecordedMs: Recorder['getRecordedMs'];
    try {
      ({ getRecordedMs } = await recorderPromise);
    } catch (error) {
      this.recorderPromise = undefined;
      throw error;
    }
    // The user can cancel while the permission dialog for the microphone is still open.
    if (this.recorderPromise !== recorderPromise) return;
    const updateRecordTime = () =>
      this.updateRecording({ status: RecordStatus.Recording, recordTime: getRecordedMs() });
    updateRecordTime();
    this.recordingTimer = setInterval(updateRecordTime, RECORD_TIME_INTERVAL_MS);
  }

  /** Returns undefined if nothing is being recorded. */
  async stopRecord(): Promise<Recording | undefined> {
    const recorderPromise = this.recorderPromise;
    this.recorderPromise = undefined;
    clearInterval(this.recordingTimer);
    this.updateRecording(NOT_RECORDING);
    return (await recorderPromise)?.stop();
  }

  private updateRecording(recording: RecordState) {
    this.recording = recording;
    for (const listener of [...this.recordingListeners]) listener(recording);
  }

  private loadSound(soundUri: string) {
    if (this.soundUri === soundUri) return;
    this.release();
    this.soundUri = soundUri;
    this.player = createSoundPlayer(soundUri, {
      onProgress: (playTime, duration) => this.updatePlayback({ playTime, duration, isUnplayable: false }),
      onInterrupted: () => this.pause(),
      onEnd: () => this.stop(),
      onError: () => this.updatePlayback({ ...INITIAL_PLAYBACK, isUnplayable: true }),
    });
  }

  private updatePlayback(changes: Partial<Playback>) {
    this.playback = { ...this.playback, ...changes };
    for (const listener of [...this.playbackListeners]) listener(this.playback);
  }
}

GlobalEvent.subscribe(GlobalEvents.StopAllAudio, () => activeAudioController?.stop());
