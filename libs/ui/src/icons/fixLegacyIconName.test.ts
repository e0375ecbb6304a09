import { fixLegacyIconName } from './fixLegacyIconName';
import { ICON_SOURCES } from './names';

const names: [string, string][] = [
  ['icon_arrow_back', 'ArrowBack'],
  ['ICON_ARROW_BACK', 'ArrowBack'],
  ['Icon_Arrow_Back', 'ArrowBack'],
  ['arrow-back', 'ArrowBack'],
  ['arrowBack', 'ArrowBack'],
  ['EGG_WHITE', 'EggWhite'],
  ['icon_pill_1', 'Pill1'],
  ['skin-and-hair', 'SkinAndHair'],
  // With a digit, the name doesn't count as all uppercase, so each letter becomes a separate word.
  ['PILL_1', 'PILL1'],
  ['arrow back', 'Arrow back'],
  ['icon_', ''],
];

test.each(names)('converts "%s" to "%s"', (legacyName, name) =>
  expect(fixLegacyIconName(legacyName)).toBe(name),
);

test('names of the icon set stay unchanged', () => {
  expect([...ICON_SOURCES.keys()].filter((name) => fixLegacyIconName(name) !== name)).toEqual([]);
});

test('a missing name returns an empty string and logs a warning', () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation();
  expect([fixLegacyIconName(''), fixLegacyIconName(undefined)]).toEqual(['', '']);
  expect(warn).toHaveBeenCalledTimes(2);
  warn.mockRestore();
});
