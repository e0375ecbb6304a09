/*
 * Sends one table of thrown values through `getErrorMessage` and `parseError`, so that both must
 * agree on the message. The errors are real Axios objects because the code under test asks
 * `isAxiosError` and reads `name`, `code` and `response`.
 */
import { AxiosError, type AxiosResponse, CanceledError } from 'axios';
import { getErrorMessage, parseError } from './errors';

const WEAK_INTERNET = 'اینترنت شما ضعیف است. لطفا اتصال اینترنت خود را بررسی کنید.';
const SYSTEM_ERROR = 'خطای سیستم؛ لطفا با پشتیبانی میرولا تماس بگیرید.';
const SERVER_ERROR = 'مشکلی پیش آمد! کمی بعد دوباره تلاش کنید.';

/**
 * Pairs status and code as Axios does: 4xx with ERR_BAD_REQUEST, 5xx with ERR_BAD_RESPONSE.
 * Without a message the body has no `errors`, so a 404 gets the text for its code.
 */
const createHttpError = (status: number, message?: string) =>
  new AxiosError(
    `Request failed with status code ${status}`,
    status < 500 ? 'ERR_BAD_REQUEST' : 'ERR_BAD_RESPONSE',
    undefined,
    undefined,
    { status, data: message ? { errors: { fa: message } } : {} } as AxiosResponse,
  );

// The HTTP status wins over the code of the client: a 404 gives 404, not 'ERR_BAD_REQUEST'.
// Without a response the client's code remains, and values that don't come from Axios give false.
test.each([
  [
    'a rejected request with a message',
    createHttpError(400, 'کد تایید درست نیست.'),
    'کد تایید درست نیست.',
    400,
  ],
  ['a rejected request without a message', createHttpError(404), SYSTEM_ERROR, 404],
  ['a server error, whose own message is not shown', createHttpError(503, 'Traceback'), SERVER_ERROR, 503],
  ['no connection', new AxiosError('Network Error', 'ERR_NETWORK'), WEAK_INTERNET, 'ERR_NETWORK'],
  ['a timeout', new AxiosError('timeout', 'ECONNABORTED'), WEAK_INTERNET, 'ECONNABORTED'],
  [
    'an error code without a translation',
    new AxiosError('Invalid URL', 'ERR_INVALID_URL'),
    SYSTEM_ERROR,
    'ERR_INVALID_URL',
  ],
  ['a cancelled request', new CanceledError(), '', 'ERR_CANCELED'],
  ['an expired session', createHttpError(401, 'توکن نامعتبر است'), '', 401],
  ['an error that the app throws with a message', new Error('فایل بزرگ است'), 'فایل بزرگ است', false],
  ['a programming error', new TypeError('x is not a function'), SERVER_ERROR, false],
  ['a thrown string', 'oops', '', false],
  ['undefined', undefined, '', false],
])('the message and the code of %s', (_, error, message, code) => {
  expect(getErrorMessage(error)).toBe(message);
  expect(parseError(error)).toEqual({ message, code, source: error });
});
