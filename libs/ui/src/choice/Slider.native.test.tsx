/*
 * Checks the order and the values of the slider's callbacks for a drag and for screen reader
 * actions. The callbacks write to the shared `events` list, which is emptied before each test.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { State } from 'react-native-gesture-handler';
import { fireGestureHandler, getByGestureTestId } from 'react-native-gesture-handler/jest-utils';
import { Theme, ThemePreference } from '../theme/preference';
import { ThemeContext } from '../theme/ThemeProvider';
import { TOKENS } from '../theme/tokens';
import { Slider } from './Slider';

const lightTheme = {
  theme: Theme.Light,
  preference: ThemePreference.Light,
  tokens: TOKENS.light,
  setTheme() {},
};
const events: string[] = [];

beforeEach(() => {
  events.length = 0;
  render(
    <ThemeContext value={lightTheme}>
      <Slider
        value={3}
        maximumValue={5}
        step={1}
        lowestValueSide="right"
        thumbStyle={{ width: 44 }}
        onSlidingStart={() => events.push('start')}
        onValueChange={(value) => events.push(`change ${value}`)}
        onSlidingComplete={(value) => events.push(`end ${value}`)}
      />
    </ThemeContext>,
  );
  // Tests have no real layout, so the width is reported by hand. A thumb 44 wide leaves its centre
  // 544 - 44 = 500 to travel, which makes 100 per step.
  fireEvent(screen.getByRole('slider'), 'layout', { nativeEvent: { layout: { width: 544 } } });
});

test('dragging the thumb reports each step once', async () => {
  // The lowest value is at the right, so value 3 has its centre at 22 + 2 * 100 = 222, where the
  // drag begins. 200 is still nearest to 3, while 130 and 120 are both nearest to 4, so only one
  // change is expected.
  fireGestureHandler(getByGestureTestId('slide'), [
    { state: State.BEGAN, x: 222 },
    { state: State.ACTIVE, x: 200 },
    { x: 130 },
    { x: 120 },
    { state: State.END, x: 120 },
  ]);
  await waitFor(() => expect(events).toEqual(['start', 'change 4', 'end 4']));
});

test('screen reader actions increase and decrease the value by one step', () => {
  const performAction = (actionName: string) =>
    fireEvent(screen.getByRole('slider'), 'accessibilityAction', { nativeEvent: { actionName } });
  // `value` stays 3 because nothing renders the slider again. Both actions therefore start from 3
  // and give 4 and 2.
  performAction('increment');
  performAction('decrement');
  expect(events).toEqual(['start', 'change 4', 'end 4', 'start', 'change 2', 'end 2']);
});
