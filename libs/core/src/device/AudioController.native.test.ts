/*
 * Runs `AudioController` against a fake expo-audio and a fake `AppState`, so that tests can
 * trigger what a phone does by itself: interruptions, playback errors and failing audio modes. A
 * test starts a sound or recording through a controller, sends a status through the newest
 * `MockPlayer` or changes `mockRecorder`, and then checks the controller's state. All tests share
 * the recorder, the mock functions and the list of players, and the controller module remembers
 * which controller played last.
 */
import { AppState, Platform } from 'react-native';

type Status = Record<string, unknown>;

/** A fake player of expo-audio. The real one pauses in the background and resumes by itself. */
class MockPlayer {
  playing = false;
  muted = false;
  isReleased = false;
  listener?: (status: Status) => void;
  addListener = (_event: string, listener: (status: Status) => void) => {
    this.listener = listener;
    return { remove: () => (this.listener = undefined) };
  };
  /**
   * The listener runs synchronously, so the controller has already reacted when this returns.
   * Tests call it directly for changes that the controller did not ask for. The duration of 9 is
   * the one that `getFileMeta` must return.
   */
  setPlaying(playing: boolean) {
    this.playing = playing;
    this.listener?.({ playing, isLoaded: true, currentTime: 1, duration: 9 });
  }
  play = () => this.setPlaying(true);
  pause = () => this.setPlaying(false);
  seekTo = async () => undefined;
  remove = () => undefined;
  release = () => {
    this.isReleased = true;
  };
}

/**
 * Jest moves `jest.mock` to the top of the module and lets its factory use only those outer
 * variables whose names start with "mock".
 */
const mockPlayers: MockPlayer[] = [];
const mockRecorder = {
  currentTime: 0,
  uri: 'file:///voice.m4a',
  prepareToRecordAsync: async () => undefined,
  record: () => undefined,
  stop: jest.fn(async (): Promise<object | undefined> => ({ url: 'file:///voice.m4a' })),
};
const mockRecorderOptions = jest.fn();
const mockSetAudioMode = jest.fn(async (_mode: { allowsRecording: boolean }) => undefined);
const mockSetAudioActive = jest.fn(async (_isActive: boolean) => undefined);
jest.mock('expo-audio', () => ({
  AudioModule: {
    // A regular function, because arrow functions can't be called with `new`. The object it
    // returns replaces the new instance, so each recorder is the shared `mockRecorder`.
    AudioRecorder: function AudioRecorder(options: object) {
      mockRecorderOptions(options);
      return mockRecorder;
    },
  },
  RecordingPresets: {
    HIGH_QUALITY: { sampleRate: 44_100, ios: { outputFormat: 'aac ' }, android: { outputFormat: 'mpeg4' } },
  },
  createAudioPlayer: () => {
    const player = new MockPlayer();
    mockPlayers.push(player);
    return player;
  },
  requestRecordingPermissionsAsync: async () => ({ granted: true }),
  setAudioModeAsync: (mode: { allowsRecording: boolean }) => mockSetAudioMode(mode),
  setIsAudioActiveAsync: (isActive: boolean) => mockSetAudioActive(isActive),
}));

/**
 * An import would run before the constants above have their values. `require` runs in order, after
 * them.
 */
const { AudioController } = require('./AudioController') as typeof import('./AudioController');
type AudioControllerInstance = InstanceType<typeof AudioController>;

const appStateListeners: ((state: 'active' | 'background') => void)[] = [];

function startPlaying() {
  const controller = new AudioController();
  controller.play('file:///voice.m4a');
  const player = mockPlayers.at(-1) as MockPlayer;
  expect(player).toMatchObject({ playing: true, muted: false });
  return { controller, player };
}

beforeEach(() => {
  jest.useFakeTimers();
  // Subscriptions of earlier tests must go, because the fake `remove` does nothing and a
  // "background" event would still reach their controllers.
  appStateListeners.length = 0;
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_event, listener) => {
    appStateListeners.push(listener as (typeof appStateListeners)[number]);
    return { remove: () => undefined } as ReturnType<typeof AppState.addEventListener>;
  });
});

const reportError = (player: MockPlayer) =>
  player.listener?.({ error: 'Unrecognized format', playing: false, isLoaded: false });

test('a sound that the phone cannot play is reported as unplayable', () => {
  const { controller, player } = startPlaying();
  reportError(player);
  expect(controller.playback).toMatchObject({ playState: 'stopped', isUnplayable: true });
});

test.each([
  ['of the sound, if the phone can play it', 9, (player: MockPlayer) => player.setPlaying(false)],
  ['0 if the phone cannot play the sound', 0, reportError],
  [
    '0 if the sound is released before',
    0,
    (_player: MockPlayer, controller: AudioControllerInstance) => controller.release(),
  ],
])('getFileMeta returns the duration: %s', async (_case, duration, settle) => {
  // Not awaited yet: the sound loads and the listener is added synchronously, so `settle` can then
  // send the status that resolves the promise. On release, the promise resolves with 0 because the
  // controller's `soundUri` no longer matches.
  const controller = new AudioController();
  const fileMeta = controller.getFileMeta('file:///voice.m4a');
  settle(mockPlayers.at(-1) as MockPlayer, controller);
  await expect(fileMeta).resolves.toEqual({ duration });
});

test('releasing a controller stops its sound and frees the player', () => {
  const { controller, player } = startPlaying();
  controller.release();
  expect(player).toMatchObject({ playing: false, isReleased: true });
});

test.each([
  ['a phone call', (player: MockPlayer) => player.setPlaying(false)],
  [
    'the app going to the background, which the player does not report',
    (player: MockPlayer) => {
      // Set directly instead of with `setPlaying`, so that no status is sent and only the
      // `AppState` event can tell the controller.
      player.playing = false;
      for (const notify of appStateListeners) notify('background');
    },
  ],
])('a sound that was interrupted by %s stays paused until the user resumes it', (_reason, interrupt) => {
  const { controller, player } = startPlaying();
  interrupt(player);
  expect(controller.playback.playState).toBe('paused');
  // The player stays muted, so that nothing is audible when expo-audio resumes it.
  expect(player.muted).toBe(true);
  // Imitates expo-audio resuming by itself. The player must be paused again at once, and only
  // `resume` may unmute it.
  player.setPlaying(true);
  expect(player).toMatchObject({ playing: false, muted: true });
  expect(controller.playback.playState).toBe('paused');
  controller.resume();
  expect(player).toMatchObject({ playing: true, muted: false });
});

test('the recording time comes from the recorder, and an empty recording is rejected', async () => {
  const controller = new AudioController();
  await controller.startRecord();
  // The Android options are merged into the top level of the preset, and the `ios` and `android`
  // keys are gone.
  expect(mockRecorderOptions).toHaveBeenCalledWith({ sampleRate: 44_100, outputFormat: 'mpeg4' });
  mockRecorder.currentTime = 2;
  // An hour of timer ticks must not count as recorded time: the recorder reports 2 seconds, so
  // `recordTime` is 2000.
  jest.advanceTimersByTime(3_600_000);
  expect(controller.recording.recordTime).toBe(2000);
  expect(await controller.stopRecord()).toMatchObject({ data: 'file:///voice.m4a' });

  await controller.startRecord();
  // Only a reported duration of 0 means an empty recording. The iPhone test below gets no result
  // from `stop` at all and still expects the file.
  mockRecorder.stop.mockResolvedValueOnce({ durationMillis: 0 });
  await expect(controller.stopRecord()).rejects.toThrow('Nothing was recorded');
});

test('an iPhone ends its audio session after playback, but not during a recording', async () => {
  jest.replaceProperty(Platform, 'OS', 'ios');
  const { controller } = startPlaying();
  const recorder = new AudioController();
  // Recording pauses the sound of the other controller. The session must stay active while the
  // recorder needs it, and may end only after `stopRecord`.
  await recorder.startRecord();
  expect(controller.playback.playState).toBe('paused');
  jest.advanceTimersByTime(1000);
  expect(mockSetAudioActive).not.toHaveBeenCalled();
  mockRecorder.stop.mockResolvedValueOnce(undefined);
  expect(await recorder.stopRecord()).toMatchObject({ data: 'file:///voice.m4a' });
  jest.advanceTimersByTime(1000);
  expect(mockSetAudioActive).toHaveBeenCalledWith(false);
});

test('audio errors during a call keep the finished recording, and stop one that cannot start', async () => {
  const audioError = new Error('A call is using the audio');
  const controller = new AudioController();
  await controller.startRecord();
  mockSetAudioMode.mockRejectedValueOnce(audioError);
  expect(await controller.stopRecord()).toMatchObject({ data: 'file:///voice.m4a' });

  mockSetAudioMode.mockRejectedValueOnce(audioError);
  await expect(controller.startRecord()).rejects.toBe(audioError);
  startPlaying();
  // The failed start must not leave the phone in recording mode, so the last requested mode has to
  // disallow recording.
  expect(mockSetAudioMode).toHaveBeenLastCalledWith(expect.objectContaining({ allowsRecording: false }));
});
