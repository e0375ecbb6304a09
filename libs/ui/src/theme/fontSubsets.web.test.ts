/*
 * Fails when a translation uses a character outside the ranges of `FONT_SUBSETS.persian`.
 */
import { languageResources } from '@mirvela/i18n';
import { getSubsetCharacters } from './fontSubsets';

test('the "persian" subset contains every character of the Persian translations', () => {
  // JSON's own quotes and braces lie within `U+0-7F`.
  const missingCharacters = new Set(JSON.stringify(languageResources));
  for (const character of getSubsetCharacters('persian')) missingCharacters.delete(character);
  expect([...missingCharacters]).toEqual([]);
});
