/*
 * Renders the cursor with today and the selection both on day 10 of 28, then drives it by drag,
 * tap and screen reader action. `place` supplies the gesture points, and the mock from `show`
 * records the reported days.
 */
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { act, fireEvent, render } from '@testing-library/react-native';
import { State } from 'react-native-gesture-handler';
import { fireGestureHandler, getByGestureTestId } from 'react-native-gesture-handler/jest-utils';
import { Cursor } from './Cursor';
import { dayAngle } from './geometry';

// The cursor stands on today from the start.
jest.mock('@mirvela/core', () => ({
  ...jest.requireActual('@mirvela/core'),
  useReducedMotion: () => true,
}));

const WIDTH = 600;
const RADIUS = WIDTH * 0.68 * 0.46625;

/**
 * The centre is (300, 300), half of WIDTH. Screen y grows downwards, so the cosine is subtracted:
 * angle 0 lies straight above the centre.
 */
const place = (day: number) => {
  const turn = (dayAngle(day, 28) * Math.PI) / 180;
  return { absoluteX: 300 + RADIUS * Math.sin(turn), absoluteY: 300 - RADIUS * Math.cos(turn) };
};

function show() {
  const onSelect = jest.fn();
  const view = render(
    <ThemeProvider>
      <Cursor days={28} ranges={[]} today={10} selected={10} version="one" onSelect={onSelect} />
    </ThemeProvider>,
  );
  return { ...view, onSelect };
}

test.each([
  ['ended', State.END],
  ['cancelled', State.CANCELLED],
])('on phones a drag that is %s leaves the cursor on the nearest day', async (_, last) => {
  const { onSelect } = show();
  await act(async () =>
    fireGestureHandler(getByGestureTestId('dial'), [
      { state: State.BEGAN, ...place(10) },
      { state: State.ACTIVE, ...place(10) },
      { state: State.ACTIVE, ...place(12) },
      { state: State.ACTIVE, ...place(14) },
      { state: last, ...place(14) },
    ]),
  );
  // The drag passes day 12 on its way, so a single call means that only the final day is reported.
  expect(onSelect).toHaveBeenCalledTimes(1);
  expect(onSelect).toHaveBeenCalledWith(14);
});

test('on phones a tap chooses the day beneath it, and a screen reader turns the dial', () => {
  const { getByTestId, onSelect } = show();
  const { absoluteX, absoluteY } = place(20);
  // Presses are measured from the tap area's corner, at 300 - 204 - 25 = 71. The 25 is the margin
  // around the dial.
  const edge = 300 - (WIDTH * 0.68) / 2 - 25;
  fireEvent.press(getByTestId('days', { includeHiddenElements: true }), {
    nativeEvent: { locationX: absoluteX - edge, locationY: absoluteY - edge },
  });
  expect(onSelect).toHaveBeenLastCalledWith(20);
  // `selected` is still 10, because the mock doesn't feed the tapped day back. One step therefore
  // gives 11, not 21.
  fireEvent(getByTestId('cursor'), 'accessibilityAction', { nativeEvent: { actionName: 'increment' } });
  expect(onSelect).toHaveBeenLastCalledWith(11);
});
