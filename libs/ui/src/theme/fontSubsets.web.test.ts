import { languageResources } from '@mirvela/i18n';
import { getSubsetCharacters } from './fontSubsets';

test('the first part draws all texts of the app', () => {
  const missing = new Set(JSON.stringify(languageResources));
  for (const character of getSubsetCharacters('persian')) missing.delete(character);
  expect([...missing]).toEqual([]);
});
