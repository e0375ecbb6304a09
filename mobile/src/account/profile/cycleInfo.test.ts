/*
 * Checks the helpers behind the number picker: accepting wheel values, choosing its range and
 * start, and turning values into answers.
 */
import type { OnboardingQuestion } from '@mirvela/data/src/account/onboarding';
import {
  getPickerSettings,
  getSavedValues,
  type PickerDialog,
  toAnswers,
  withPickedValue,
} from './cycleInfo';

const [BIRTH_DATE_INDEX, CYCLE_LENGTH_INDEX] = [0, 1];
const question = { minValue: 18, maxValue: 60, initialValue: 30 } as OnboardingQuestion;

test('values from the wheel are ignored after the dialog has closed', () => {
  const openDialog: PickerDialog = {
    isOpen: true,
    selectedRow: { index: CYCLE_LENGTH_INDEX, min: 1, max: 60, init: 28 },
  };
  expect(withPickedValue(openDialog, 26)).toEqual({ ...openDialog, pickedValue: 26 });
  // `toBe` requires the very same object, not an equal copy, so a late value of 40 must leave the
  // state untouched.
  const closedDialog = { ...openDialog, isOpen: false };
  expect(withPickedValue(closedDialog, 40)).toBe(closedDialog);
});

test('the wheel starts at the current value, or at the initial value of the question if nothing is saved', () => {
  expect(getPickerSettings(CYCLE_LENGTH_INDEX, question, 26, '28')).toEqual({
    index: CYCLE_LENGTH_INDEX,
    min: 18,
    max: 60,
    init: 26,
  });
  // 1370 is ignored because the last argument, the saved value, is undefined. In the last case,
  // the string '75' becomes a number and is limited to the maximum of 60.
  expect(getPickerSettings(BIRTH_DATE_INDEX, question, 1370, undefined).init).toBe(30);
  expect(getPickerSettings(BIRTH_DATE_INDEX, question, '', '').init).toBe(30);
  expect(getPickerSettings(CYCLE_LENGTH_INDEX, question, '75', '75').init).toBe(60);
});

test('values are sent with the key of their question, and invalid ones are left out', () => {
  expect(toAnswers({ 1: 26 })).toEqual([{ modelKey: 'onboard_average_cycle_length', answer: 26 }]);
  // Both entries are dropped: '0' is not accepted as a length, and 'soon' is not a number.
  expect(toAnswers({ ...getSavedValues({ onboardLastPeriodLength: '0' }), 1: 'soon' })).toEqual([]);
});
