import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { State } from 'react-native-gesture-handler';
import { fireGestureHandler, getByGestureTestId } from 'react-native-gesture-handler/jest-utils';
import { Theme, ThemePreference } from '../theme/preference';
import { ThemeContext } from '../theme/ThemeProvider';
import { TOKENS } from '../theme/tokens';
import { Slider } from './Slider';

const light = { theme: Theme.Light, preference: ThemePreference.Light, tokens: TOKENS.light, setTheme() {} };
const told: string[] = [];

beforeEach(() => {
  told.length = 0;
  render(
    <ThemeContext value={light}>
      <Slider
        value={3}
        maximumValue={5}
        step={1}
        startsAt="right"
        thumbStyle={{ width: 44 }}
        onSlidingStart={() => told.push('start')}
        onValueChange={(value) => told.push(`at ${value}`)}
        onSlidingComplete={(value) => told.push(`end ${value}`)}
      />
    </ThemeContext>,
  );
  fireEvent(screen.getByRole('slider'), 'layout', { nativeEvent: { layout: { width: 544 } } });
});

test('a finger slides it from step to step', async () => {
  fireGestureHandler(getByGestureTestId('slide'), [
    { state: State.BEGAN, x: 222 },
    { state: State.ACTIVE, x: 200 },
    { x: 130 },
    { x: 120 },
    { state: State.END, x: 120 },
  ]);
  await waitFor(() => expect(told).toEqual(['start', 'at 4', 'end 4']));
});

test('a screen reader asks for more and for less', () => {
  const ask = (actionName: string) =>
    fireEvent(screen.getByRole('slider'), 'accessibilityAction', { nativeEvent: { actionName } });
  ask('increment');
  ask('decrement');
  expect(told).toEqual(['start', 'at 4', 'end 4', 'start', 'at 2', 'end 2']);
});
