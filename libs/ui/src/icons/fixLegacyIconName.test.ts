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
  // A digit among capitals: each capital is a piece of its own, and no icon has such a name.
  ['PILL_1', 'PILL1'],
  ['arrow back', 'Arrow back'],
  ['icon_', ''],
];

test.each(names)('%s is %s', (from, to) => expect(fixLegacyIconName(from)).toBe(to));

test('a name of the set stays as it is', () => {
  expect([...ICON_SOURCES.keys()].filter((name) => fixLegacyIconName(name) !== name)).toEqual([]);
});

test('no name gives none, with a warning', () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation();
  expect([fixLegacyIconName(''), fixLegacyIconName(undefined)]).toEqual(['', '']);
  expect(warn).toHaveBeenCalledTimes(2);
  warn.mockRestore();
});
