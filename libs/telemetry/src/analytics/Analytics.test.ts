/*
 * Tests how `Analytics` starts its services and distributes events, users and screen views to
 * them. The services are shared objects, so the tests spy on their methods or replace their
 * clients, then call `Analytics` and inspect what arrived. Fake timers control the start timeouts.
 * Most calls have an effect only after `init` has finished, which is what the `start` helper
 * ensures.
 */
import { Analytics } from './Analytics';
import { UTMAttribution } from './attribution';
import { createMetrixSubstitute } from './clients/substitutes';
import { AnalyticsEvents } from './events';
import { FirebaseAnalytics } from './providers/firebase';
import { Metrix } from './providers/metrix';
import { Pulsora } from './providers/pulsora';
import { Yandex } from './providers/yandex';

const { SaveCalendar, VerifyPhoneNumber } = AnalyticsEvents;
/**
 * A promise that never settles imitates a service that hangs, so only the timeout can end the
 * wait.
 */
const createPendingPromise = () => new Promise<never>(() => {});

beforeEach(() => {
  jest.useFakeTimers();
  jest.restoreAllMocks();
  // `Analytics` is one object for the whole module, so the flag would otherwise stay true from the
  // previous test and events would no longer be dropped before `init`.
  Analytics.initialized = false;
});

async function start(environment = 'production') {
  const initPromise = Analytics.init(environment, 'mobile');
  // Advancing by 0 ms runs the pending promise callbacks under fake timers without reaching the
  // five-second timeout.
  await jest.advanceTimersByTimeAsync(0);
  await initPromise;
}

test('init waits at most five seconds for the storage and five seconds for a service', async () => {
  jest.spyOn(UTMAttribution, 'init').mockImplementation(createPendingPromise);
  jest.spyOn(Pulsora, 'init').mockImplementation(createPendingPromise);
  jest.spyOn(Yandex, 'init').mockRejectedValue(new Error('Down'));
  const onInit = jest.fn();
  Analytics.onInit(onInit);
  // Not awaited, because the promise can't resolve until the timers below advance.
  Analytics.init('production', 'mobile');
  Analytics.logEvent(SaveCalendar);
  // The storage uses up its 5000 ms first. The services then start in parallel, so the hanging
  // Pulsora adds 5000 ms once, and the failing Yandex adds no wait. The total is 10,000 ms.
  await jest.advanceTimersByTimeAsync(9999);
  expect(onInit).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(1);
  expect(onInit).toHaveBeenCalledTimes(1);
});

test('an event goes to its targets, and callers can’t override its campaign and project', async () => {
  const firebase = jest.spyOn(FirebaseAnalytics, 'logEvent').mockReturnValue();
  const pulsora = jest.spyOn(Pulsora, 'track').mockResolvedValue();
  Analytics.logEvent(SaveCalendar);
  await start();
  // The event logged before the start was dropped, not queued for later delivery.
  expect(firebase).not.toHaveBeenCalled();

  Analytics.logEvent(SaveCalendar, { utmModel: 'mine', project: 'x', days: 3 });
  const payload = { days: 3, project: 'mobile', utmModel: 'last_non_direct' };
  expect(firebase).toHaveBeenCalledWith('save_calendar', payload);
  Analytics.logEvent('from the server', {}, ['pulsora']);
  Analytics.logEvent(undefined);
  // Firebase got only the first event after the start. Pulsora also got the one addressed to it
  // alone, and the event without a name reached neither.
  expect([firebase, pulsora].map(({ mock }) => mock.calls.length)).toEqual([1, 2]);
});

test('an error in one service doesn’t reach the caller or the other services', async () => {
  const warn = jest.spyOn(console, 'warn').mockReturnValue();
  await start();
  const throwError = () => {
    throw new Error('Broken');
  };
  for (const method of ['logEvent', 'setUser', 'resetUser', 'logScreenView'] as const)
    jest.spyOn(FirebaseAnalytics, method).mockImplementation(throwError);
  const logScreenView = jest.spyOn(Yandex, 'logScreenView').mockReturnValue();
  Analytics.logEvent(SaveCalendar);
  Analytics.setUser(7, {});
  Analytics.resetUser();
  Analytics.trackScreenView('Home', { mirToken: 'launch', tab: 1 });
  // Only `logEvent` warns about an error. The other three methods swallow theirs silently, so four
  // broken calls give one warning.
  expect(warn).toHaveBeenCalledTimes(1);
  expect(logScreenView).toHaveBeenCalledWith('Home', {
    tab: 1,
    project: 'mobile',
    utmModel: 'last_non_direct',
  });
});

test('Metrix gets the events it knows only in production, and the user in all environments', async () => {
  const client = { ...createMetrixSubstitute(), sendEvent: jest.fn(), setUser: jest.fn() };
  jest.spyOn(Metrix, 'init').mockImplementation(async () => {
    // Production runs this replaced `init`, so later Metrix calls reach the recording client.
    Metrix.client = client;
  });
  await start();
  Analytics.logEvent(SaveCalendar);
  Analytics.logEvent(VerifyPhoneNumber);
  // `Metrix.init` doesn't run in this environment, but the client from the first start stays in
  // place. The next event is therefore held back by the environment check in `logEvent`, not by a
  // missing client.
  await start('pre-production');
  Analytics.logEvent(SaveCalendar);
  expect(client.sendEvent.mock.calls.map(([token]) => token)).toEqual([
    expect.stringMatching(/^(ytyye|zzfzt)$/),
  ]);

  jest.setSystemTime(new globalThis.Date('2025-12-22T12:00:00Z'));
  // `mobile` travels to Metrix as `phone` and arrives as `phoneNumber`. The birth year 1370 is in
  // the Persian calendar and becomes a timestamp in 1991. Both push fields take `mobile_token`,
  // and `device_token` isn't passed on.
  Analytics.setUser(7, { mobile: '+989121234567', birthday: '1370', mobile_token: 'a', device_token: 'b' });
  expect(client.setUser).toHaveBeenCalledWith({
    id: '7',
    firstName: '',
    lastName: '',
    email: '',
    phoneNumber: '+989121234567',
    birthday: globalThis.Date.parse('1991-06-01T12:00:00Z'),
    pushToken: 'a',
    attributes: { fcm: 'a' },
  });
});

test('Firebase gets all property values as strings', async () => {
  const logEvent = jest.fn();
  FirebaseAnalytics.analytics = { logEvent, setUserId: jest.fn(), setUserProperties: jest.fn() };
  // An object becomes JSON and null becomes the text 'null', but an undefined value must not turn
  // into the text 'undefined'.
  FirebaseAnalytics.logEvent('event', {
    count: 3,
    on: false,
    item: { id: 1 },
    none: null,
    absent: undefined,
  });
  expect(logEvent).toHaveBeenCalledWith('event', { count: '3', on: 'false', item: '{"id":1}', none: 'null' });
});
