import { AxiosError, type AxiosResponse, CanceledError } from 'axios';
import { getErrorMessage, parseError } from './errors';

const WEAK_INTERNET = 'اینترنت شما ضعیف است. لطفا اتصال اینترنت خود را بررسی کنید.';
const SYSTEM_ERROR = 'خطای سیستم؛ لطفا با پشتیبانی میرولا تماس بگیرید.';
const SERVER_ERROR = 'مشکلی پیش آمد! کمی بعد دوباره تلاش کنید.';

const reply = (status: number, fa?: string) =>
  new AxiosError(
    `Request failed with status code ${status}`,
    status < 500 ? 'ERR_BAD_REQUEST' : 'ERR_BAD_RESPONSE',
    undefined,
    undefined,
    { status, data: fa ? { errors: { fa } } : {} } as AxiosResponse,
  );

test.each([
  ['a refusal with a text', reply(400, 'کد تایید درست نیست.'), 'کد تایید درست نیست.', 400],
  ['a refusal without one', reply(404), SYSTEM_ERROR, 404],
  ['a fault of the server, whatever it says', reply(503, 'Traceback'), SERVER_ERROR, 503],
  ['no connection', new AxiosError('Network Error', 'ERR_NETWORK'), WEAK_INTERNET, 'ERR_NETWORK'],
  ['a timeout', new AxiosError('timeout', 'ECONNABORTED'), WEAK_INTERNET, 'ECONNABORTED'],
  [
    'a code without a text',
    new AxiosError('Invalid URL', 'ERR_INVALID_URL'),
    SYSTEM_ERROR,
    'ERR_INVALID_URL',
  ],
  ['a cancelled request', new CanceledError(), '', 'ERR_CANCELED'],
  ['an ended session', reply(401, 'توکن نامعتبر است'), '', 401],
  ['a failure of our own', new Error('فایل بزرگ است'), 'فایل بزرگ است', false],
  ['a fault of the program', new TypeError('x is not a function'), SERVER_ERROR, false],
  ['a thrown text', 'oops', '', false],
  ['nothing', undefined, '', false],
])('%s', (_, failure, message, code) => {
  expect(getErrorMessage(failure)).toBe(message);
  expect(parseError(failure)).toEqual({ message, code, source: failure });
});
