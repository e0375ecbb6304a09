import { AppState, Platform } from 'react-native';

type Status = Record<string, unknown>;

/** The library's player. It pauses by itself behind the app, and goes on when she is back. */
class MockPlayer {
  playing = false;
  muted = false;
  isReleased = false;
  listener?: (status: Status) => void;
  addListener = (_event: string, listener: (status: Status) => void) => {
    this.listener = listener;
    return { remove: () => (this.listener = undefined) };
  };
  turn(playing: boolean) {
    this.playing = playing;
    this.listener?.({ playing, isLoaded: true, currentTime: 1, duration: 9 });
  }
  play = () => this.turn(true);
  pause = () => this.turn(false);
  seekTo = async () => undefined;
  remove = () => undefined;
  release = () => {
    this.isReleased = true;
  };
}

const mockPlayers: MockPlayer[] = [];
const mockRecorder = {
  currentTime: 0,
  uri: 'file:///voice.m4a',
  prepareToRecordAsync: async () => undefined,
  record: () => undefined,
  stop: jest.fn(async (): Promise<object | undefined> => ({ url: 'file:///voice.m4a' })),
};
const mockOptions = jest.fn();
const mockMode = jest.fn(async (_mode: { allowsRecording: boolean }) => undefined);
const mockActive = jest.fn(async (_isActive: boolean) => undefined);
jest.mock('expo-audio', () => ({
  AudioModule: {
    AudioRecorder: function AudioRecorder(options: object) {
      mockOptions(options);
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
  setAudioModeAsync: (mode: { allowsRecording: boolean }) => mockMode(mode),
  setIsAudioActiveAsync: (isActive: boolean) => mockActive(isActive),
}));

const { AudioController } = require('./AudioController') as typeof import('./AudioController');

const appStates: ((state: 'active' | 'background') => void)[] = [];

function playVoice() {
  const audio = new AudioController();
  audio.play('file:///voice.m4a');
  const player = mockPlayers.at(-1) as MockPlayer;
  expect(player).toMatchObject({ playing: true, muted: false });
  return { audio, player };
}

beforeEach(() => {
  jest.useFakeTimers();
  appStates.length = 0;
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_event, listener) => {
    appStates.push(listener as (typeof appStates)[number]);
    return { remove: () => undefined } as ReturnType<typeof AppState.addEventListener>;
  });
});

test('a voice that the phone cannot play says so', () => {
  const { audio, player } = playVoice();
  player.listener?.({ error: 'Unrecognized format', playing: false, isLoaded: false });
  expect(audio.playback).toMatchObject({ playState: 'stopped', isUnplayable: true });
});

test('a voice ends with its chat', () => {
  const { audio, player } = playVoice();
  audio.release();
  expect(player).toMatchObject({ playing: false, isReleased: true });
});

test.each([
  ['a call', (player: MockPlayer) => player.turn(false)],
  [
    'leaving the app, of which the player tells nothing',
    (player: MockPlayer) => {
      player.playing = false;
      for (const tell of appStates) tell('background');
    },
  ],
])('a voice that was cut off by %s waits for her', (_what, cutOff) => {
  const { audio, player } = playVoice();
  cutOff(player);
  expect(audio.playback.playState).toBe('paused');
  // Nothing of it may be heard until it is silenced again.
  expect(player.muted).toBe(true);
  player.turn(true);
  expect(player).toMatchObject({ playing: false, muted: true });
  expect(audio.playback.playState).toBe('paused');
  audio.resume();
  expect(player).toMatchObject({ playing: true, muted: false });
});

test('a recording counts what was recorded, and one without a sound is none', async () => {
  const audio = new AudioController();
  await audio.startRecord();
  expect(mockOptions).toHaveBeenCalledWith({ sampleRate: 44_100, outputFormat: 'mpeg4' });
  mockRecorder.currentTime = 2;
  jest.advanceTimersByTime(3_600_000);
  expect(audio.recording.recordTime).toBe(2000);
  expect(await audio.stopRecord()).toMatchObject({ data: 'file:///voice.m4a' });

  await audio.startRecord();
  mockRecorder.stop.mockResolvedValueOnce({ durationMillis: 0 });
  await expect(audio.stopRecord()).rejects.toThrow('Nothing was recorded');
});

test('an iPhone gives its sound back after a voice, but not under a recording', async () => {
  jest.replaceProperty(Platform, 'OS', 'ios');
  const { audio } = playVoice();
  const recorder = new AudioController();
  await recorder.startRecord();
  expect(audio.playback.playState).toBe('paused');
  jest.advanceTimersByTime(1000);
  expect(mockActive).not.toHaveBeenCalled();
  mockRecorder.stop.mockResolvedValueOnce(undefined);
  expect(await recorder.stopRecord()).toMatchObject({ data: 'file:///voice.m4a' });
  jest.advanceTimersByTime(1000);
  expect(mockActive).toHaveBeenCalledWith(false);
});

test('a call takes no recording away, and leaves none that never ends', async () => {
  const refusal = new Error('The phone has the sound');
  const audio = new AudioController();
  await audio.startRecord();
  mockMode.mockRejectedValueOnce(refusal);
  expect(await audio.stopRecord()).toMatchObject({ data: 'file:///voice.m4a' });

  mockMode.mockRejectedValueOnce(refusal);
  await expect(audio.startRecord()).rejects.toBe(refusal);
  playVoice();
  expect(mockMode).toHaveBeenLastCalledWith(expect.objectContaining({ allowsRecording: false }));
});
