/*
 * Checks the strings that builders in `URLS` return, first as exact results for known arguments,
 * then after a URL parser has read them.
 */
import { URLS } from './urls';

test.each([
  [URLS.TELEHEALTH_CHECKOUT_INVOICE('r7'), 'telehealth/v2/reservations/r7/invoice?'],
  [
    URLS.TELEHEALTH_CHECKOUT_INVOICE('r7', 'یلدا 20%', ['use_wallet']),
    'telehealth/v2/reservations/r7/invoice?&discount_code=%DB%8C%D9%84%D8%AF%D8%A7%2020%25&use_wallet=true',
  ],
  [URLS.GET_CHECKOUT_INVOICE('Q2g=', 'cart', '', []), 'shop/v1/shipment/checkouts/Q2g%3D/invoice/?page=cart'],
  [URLS.ASSIST_FLOWS_ANSWER(), 'wellbeing/v1/assistant/flows/sessions/0/answer/'],
  [URLS.TELEHEALTH_CATEGORIES_BY_SLUG('skin'), 'telehealth/v3/skin/categories'],
  [URLS.DELETE_ADDRESS(12), 'shop/v1/address/12/delete/'],
])('%s', (path, expected) => {
  expect(path).toBe(expected);
});

test.each(['.', '..', '%2e%2e', 'a/b', '../../v1/accounts', 'x?y=1', 'x#y', 'a\\..\\b', 'Q2hlY2tvdXQ6MQ=='])(
  'the argument %s stays a single path segment',
  (argument) => {
    // `new URL` resolves `..` and `%2e%2e` and turns a backslash into a slash, so an argument
    // inserted without escaping would change `pathname` or fill `search`.
    const { pathname, search } = new URL(URLS.PARTNER_CONNECTION(argument), 'https://gateway/api/');
    const [, id = '', ...otherGroups] = pathname.match(/^\/api\/v3\/connections\/([^/]+)\/$/) ?? [];
    expect({ search, otherGroups }).toEqual({ search: '', otherGroups: [] });
    // The parser treats `.` and `..` as dot segments even when percent-encoded, so these two can't
    // come back as the argument. A non-empty id is enough.
    if (!/^\.+$/.test(argument)) expect(decodeURIComponent(id)).toBe(argument);
    else expect(id).not.toBe('');
  },
);
