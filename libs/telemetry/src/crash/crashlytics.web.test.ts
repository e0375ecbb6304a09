/*
 * Sends reports through the real reporter and Sentry's browser client into a fake `fetch`, then
 * checks the request bodies. The reporter's scope and the client are shared by all tests, so user,
 * tags and breadcrumbs set in one test are still there in the next. Each test must take every
 * report it causes with `waitForReport`, or a later test would read it.
 */
import {
  captureSentryEvent,
  captureSentryException,
  initCrashlytics,
  setCrashlyticsUser,
  setCurrentScreenName,
} from './crashlytics';
import { createCrashlyticsReduxEnhancer } from './storeEnhancer';

// Without a DSN the reporter returns early and sends nothing.
jest.mock('../settings', () => ({ SETTINGS: { sentryDsn: `http://${'0'.repeat(32)}@sink/35` } }));

const mockFetch = jest.fn(async (_url: string, _request: { body: string }) => ({
  status: 200,
  headers: new Map(),
}));

/** Waits for the next report. Its content is the third line of the request body. */
async function waitForReport() {
  // Reports arrive later than the capture call, because the first one loads the Sentry client with
  // a dynamic import.
  while (!mockFetch.mock.calls.length) await new Promise((resolve) => setTimeout(resolve, 5));
  // `pop` also removes the call, so the next wait can't return the same report again.
  const [, request] = mockFetch.mock.calls.pop() ?? [];
  return JSON.parse(request?.body.split('\n')[2] ?? '');
}

beforeAll(() => {
  // The Sentry client is created only for the first report, so it is early enough to replace
  // `fetch` here.
  globalThis.fetch = mockFetch as unknown as typeof fetch;
  initCrashlytics('production', true, 'google-play', 'mobile', '5.12.0');
});

const request = {
  config: {
    method: 'post',
    url: 'https://api.mirvela.app/api/v1/accounts/7/verify/?phone=09121234567',
    headers: { Authorization: 'Bearer secret-1' },
    data: '{"otp_code":"secret-2"}',
  },
  response: { status: 500, data: { token: 'secret-3' } },
  code: 'ERR_BAD_RESPONSE',
};
/**
 * The request fields sit directly on the error, where `getReportableRequestInfo` looks for
 * `config`, `response` and `code`.
 */
const createRequestError = () => Object.assign(new Error('Request failed with status code 500'), request);

test('the report of a failed request contains its method, path and status, but no secrets', async () => {
  captureSentryException(createRequestError());
  const event = await waitForReport();
  // `toEqual` also fails for extra fields, so headers or a body in this context would be noticed.
  // The path has lost its host and everything from the "?" on.
  expect(event.contexts.request).toEqual({
    method: 'POST',
    path: '/api/v1/accounts/7/verify/',
    status: 500,
    code: 'ERR_BAD_RESPONSE',
  });
  // In browsers the release has no store name, which is sent only as a tag.
  expect(event).toMatchObject({
    release: 'Mirvela@5.12.0',
    tags: { storeName: 'google-play', projectName: 'mobile', environment: 'production' },
  });
  expect(JSON.stringify(event)).not.toMatch(/secret|0912/);
});

test('secrets are removed from messages and from nested diagnostic values', async () => {
  captureSentryEvent({
    message:
      'At http://localhost/?mirToken=secret-4 for +989121234567 with Bearer secret-5, /invitations/validate/secret-7/, /browser-link/https%3A%2F%2Flab.ir%2Fsecret-8',
    level: 'error',
    extra: { reservationId: 12, deep: [{ error: createRequestError(), accessToken: 'secret-6' }] },
  });
  const event = await waitForReport();
  expect(event).toMatchObject({ level: 'error', extra: { reservationId: 12 } });
  // The invitation pattern stops at a slash, so the last "/" stays. The link is percent-encoded
  // and therefore a single path segment, which is replaced whole.
  expect(event.message).toBe(
    'At http://localhost/ for … with Bearer …, /invitations/validate/…/, /browser-link/…',
  );
  expect(event.extra.deep[0].error).toMatchObject({ path: '/api/v1/accounts/7/verify/', status: 500 });
  expect(JSON.stringify(event)).not.toMatch(/secret|9121234/);
});

test('reports contain only id, name and e-mail of the profile, and no user after signing out', async () => {
  const profile = { id: 7, username: 'sara', email: 'sara@example.com', onboardingQuestions: { weight: 60 } };
  setCrashlyticsUser(profile);
  captureSentryException(new Error('Signed in'));
  expect((await waitForReport()).user).toEqual({ id: 7, username: 'sara', email: 'sara@example.com' });
  // Without an argument the user is set to null. Otherwise the profile from above would stay in
  // the shared scope.
  setCrashlyticsUser();
  captureSentryException(new Error('Signed out'));
  expect((await waitForReport()).user).toBeUndefined();
});

test('reports contain the filtered actions and state of the store', async () => {
  type State = { count: number; privateText: string };
  type Action = { type: string };
  const enhance = createCrashlyticsReduxEnhancer<State, Action>({
    actionTransformer: (action) => (action.type === 'secret' ? null : action),
    stateTransformer: ({ count }) => ({ count }),
  });
  const createStore = enhance((reducer: (state: State | undefined, action: Action) => State) => reducer);
  const reducer = createStore((state = { count: 0, privateText: 'x' }) => ({
    ...state,
    count: state.count + 1,
  }));
  // The inner call runs first: 'open' raises the count to 1, then 'secret' raises it to 2. The
  // second action leaves no breadcrumb, but its resulting state is still recorded.
  reducer(reducer(undefined, { type: 'open' }), { type: 'secret' });
  captureSentryException(new Error('In the store'));
  const event = await waitForReport();
  expect(event.breadcrumbs.map(({ data }: { data: Action }) => data)).toEqual([{ type: 'open' }]);
  expect(event.contexts.state.value).toEqual({ count: 2 });
});

test('one percent of the screens report their loading time', async () => {
  // The sample rate is 0.01: 0.02 is not below it, so 'Calendar' isn't measured, while 0.001 is,
  // so 'Home' is.
  const random = jest.spyOn(Math, 'random').mockReturnValue(0.02);
  setCurrentScreenName('Calendar');
  random.mockReturnValue(0.001);
  setCurrentScreenName('Home');
  const event = await waitForReport();
  expect(event).toMatchObject({ type: 'transaction', transaction: 'Home', tags: { screen: 'Home' } });
  expect(event.timestamp).toBeGreaterThan(event.start_timestamp);
  // `waitForReport` has taken the report of 'Home', so a remaining call would be a second report.
  expect(mockFetch).toHaveBeenCalledTimes(0);
});
