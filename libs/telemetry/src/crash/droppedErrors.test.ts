/*
 * Checks which events are dropped before sending. A row passes an event, either with a message or
 * with a list of exceptions, and the expected decision. Matching is by substring and
 * case-sensitive, on the message and on each exception's "type: value".
 */
import { shouldDropSentryEvent } from './droppedErrors';

const createErrorEvent = (type?: string, value?: string) => ({ exception: { values: [{ type, value }] } });
/**
 * Must equal the translation of `ERRORS.ERR_NETWORK`, which the filter gets from i18n.
 */
const weakInternetText = 'اینترنت شما ضعیف است. لطفا اتصال اینترنت خود را بررسی کنید.';

// The type is part of the match: "AxiosError: Request failed with status code 401" is dropped, the
// same text after "Error: " is not. An exception without type and value becomes ":", which
// contains no known text.
test.each([
  ['no connection', true, createErrorEvent('AxiosError', 'Network Error')],
  ['no connection, reported as a message', true, { message: 'AxiosError: Network Error' }],
  ['an expired sign-in', true, createErrorEvent('AxiosError', 'Request failed with status code 401')],
  ['no connection, reported by `fetch`', true, createErrorEvent('TypeError', 'Network request failed')],
  ['the weak-internet text within a longer one', true, { message: `خطا: ${weakInternetText} (2)` }],
  [
    'a known text in the second of two errors',
    true,
    { exception: { values: [{}, { type: 'Error', value: weakInternetText }] } },
  ],
  ['a timeout other than 60 seconds', false, createErrorEvent('AxiosError', 'timeout of 20000ms exceeded')],
  [
    'the text of an expired sign-in with another error type',
    false,
    createErrorEvent('Error', 'Request failed with status code 401'),
  ],
  ['a known text in lower case', false, { message: 'typeerror: network request failed' }],
  ['an event without any text', false, {}],
  ['an error without any text', false, createErrorEvent()],
])('%s: is dropped = %s', (_title, isDropped, event) => {
  expect(shouldDropSentryEvent(event)).toBe(isDropped);
});
