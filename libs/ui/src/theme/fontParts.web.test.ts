/*
 * Removes the characters that `charactersOf('persian')` lists from those in the language
 * resources; none may remain.
 */
import { languageResources } from '@mirvela/i18n';
import { charactersOf } from './fontParts';

test('the first part draws all texts of the app', () => {
  const missing = new Set(JSON.stringify(languageResources));
  for (const character of charactersOf('persian')) missing.delete(character);
  expect([...missing]).toEqual([]);
});
