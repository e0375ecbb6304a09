import { shouldDropSentryEvent } from './droppedErrors';

const thrown = (type?: string, value?: string) => ({ exception: { values: [{ type, value }] } });
const weak = 'اینترنت شما ضعیف است. لطفا اتصال اینترنت خود را بررسی کنید.';

test.each([
  ['no connection', true, thrown('AxiosError', 'Network Error')],
  ['the same as a message', true, { message: 'AxiosError: Network Error' }],
  ['an expired sign-in', true, thrown('AxiosError', 'Request failed with status code 401')],
  ['the platform without a connection', true, thrown('TypeError', 'Network request failed')],
  ['the weak-internet text within a longer one', true, { message: `خطا: ${weak} (2)` }],
  ['noise behind another error', true, { exception: { values: [{}, { type: 'Error', value: weak }] } }],
  ['a timeout of our own client', false, thrown('AxiosError', 'timeout of 20000ms exceeded')],
  [
    'another error with the words of an expired sign-in',
    false,
    thrown('Error', 'Request failed with status code 401'),
  ],
  ['other letters', false, { message: 'typeerror: network request failed' }],
  ['an event without any text', false, {}],
  ['an error without any text', false, thrown()],
])('%s: dropped %s', (_case, dropped, event) => {
  expect(shouldDropSentryEvent(event)).toBe(dropped);
});
