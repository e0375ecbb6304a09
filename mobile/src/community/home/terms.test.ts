/*
 * Checks how accepted terms are read from and written to storage, for missing, damaged, old and
 * valid values.
 */
import { storage } from '@mirvela/core';
import { acceptTerms, COMMUNITY_TERMS_STORAGE, hasAcceptedTerms } from './terms';

const { KEY, VALUE: LEGACY_VALUE } = COMMUNITY_TERMS_STORAGE;

// Ids are compared strictly: in `["7"]` the text isn't the number 7, so the terms count as not
// accepted, and accepting stores `["7",7]`.
test.each([
  [null, false, '[7]'],
  ['', false, '[7]'],
  [LEGACY_VALUE, false, '[7]'],
  ['{', false, '[7]'],
  ['{"a":1}', false, '[7]'],
  ['7', false, '[7]'],
  ['[]', false, '[7]'],
  ['["7"]', false, '["7",7]'],
  ['[3]', false, '[3,7]'],
  ['[3,7]', true, '[3,7]'],
])(
  'with %s stored, hasAcceptedTerms is %s, and accepting stores %s',
  async (storedValue, isAccepted, valueAfterAccepting) => {
    // Removes what the previous case stored.
    if (storedValue === null) await storage.removeItem(KEY);
    else await storage.setItem(KEY, storedValue);
    expect(await hasAcceptedTerms(7)).toBe(isAccepted);
    // Accepting twice must not store the account id twice.
    await acceptTerms(7);
    await acceptTerms(7);
    expect(await storage.getItem(KEY)).toBe(valueAfterAccepting);
  },
);
