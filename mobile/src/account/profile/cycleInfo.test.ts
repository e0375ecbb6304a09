import type { OnboardingQuestion } from '@mirvela/data/src/account/onboarding';
import { createPickerRow, getSavedValues, type PickerDialog, toAnswers, withPickedValue } from './cycleInfo';

const [BIRTH, CYCLE] = [0, 1];
const question = { minValue: 18, maxValue: 60, initialValue: 30 } as OnboardingQuestion;

test('a wheel that still turns when its dialog closes says nothing more', () => {
  const open: PickerDialog = { isOpen: true, row: { index: CYCLE, min: 1, max: 60, init: 28 } };
  expect(withPickedValue(open, 26)).toEqual({ ...open, value: 26 });
  const closed = { ...open, isOpen: false };
  expect(withPickedValue(closed, 40)).toBe(closed);
});

test('a wheel starts on her answer, and without one on what the question proposes', () => {
  expect(createPickerRow(CYCLE, question, 26, '28')).toEqual({ index: CYCLE, min: 18, max: 60, init: 26 });
  expect(createPickerRow(BIRTH, question, 1370, undefined).init).toBe(30);
  expect(createPickerRow(BIRTH, question, '', '').init).toBe(30);
  expect(createPickerRow(CYCLE, question, '75', '75').init).toBe(60);
});

test('what she has changed is sent by the name of its question, unless it has no value', () => {
  expect(toAnswers({ 1: 26 })).toEqual([{ modelKey: 'onboard_average_cycle_length', answer: 26 }]);
  expect(toAnswers({ ...getSavedValues({ onboardLastPeriodLength: '0' }), 1: 'soon' })).toEqual([]);
});
