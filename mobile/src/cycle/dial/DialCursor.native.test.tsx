/*
 * Drives the cursor with simulated drags, taps and a screen reader action, and checks which day it
 * reports. The helpers place a day of a 28-day cycle on the ring and render the cursor on day 10
 * with a mock callback.
 */
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { act, fireEvent, render } from '@testing-library/react-native';
import { State } from 'react-native-gesture-handler';
import { fireGestureHandler, getByGestureTestId } from 'react-native-gesture-handler/jest-utils';
import { DialCursor } from './DialCursor';
import { getDayAngle } from './geometry';

// With reduced motion, the cursor is on today at once. Otherwise the test would have to wait for an animation.
jest.mock('@mirvela/core', () => ({
  ...jest.requireActual('@mirvela/core'),
  useReducedMotion: () => true,
}));

/**
 * The dial is then 408 wide and the ring radius about 190. Both must agree with the sizes the
 * component works out, or the points land off the ring.
 */
const PAGE_WIDTH = 600;
const DIAL_SIZE = PAGE_WIDTH * 0.68;
const RING_RADIUS = DIAL_SIZE * 0.46625;

const getDayPoint = (day: number) => {
  // Angles run clockwise from the top: 0 degrees gives (300, 110), 90 degrees gives (490, 300).
  const radians = (getDayAngle(day, 28) * Math.PI) / 180;
  return {
    absoluteX: 300 + RING_RADIUS * Math.sin(radians),
    absoluteY: 300 - RING_RADIUS * Math.cos(radians),
  };
};

function renderCursor() {
  const onDaySelect = jest.fn();
  const view = render(
    <ThemeProvider>
      <DialCursor
        dayCount={28}
        phaseRanges={[]}
        currentCycleDay={10}
        selectedDay={10}
        selectionResetKey="one"
        onDaySelect={onDaySelect}
      />
    </ThemeProvider>,
  );
  return { ...view, onDaySelect };
}

test.each([
  ['ended', State.END],
  ['cancelled', State.CANCELLED],
])('after a drag that is %s, the nearest day is selected', async (_, finalState) => {
  const { onDaySelect } = renderCursor();
  await act(async () =>
    fireGestureHandler(getByGestureTestId('dial'), [
      { state: State.BEGAN, ...getDayPoint(10) },
      { state: State.ACTIVE, ...getDayPoint(10) },
      { state: State.ACTIVE, ...getDayPoint(12) },
      { state: State.ACTIVE, ...getDayPoint(14) },
      { state: finalState, ...getDayPoint(14) },
    ]),
  );
  // Passing day 12 on the way reports nothing, and a cancelled drag counts like a finished one.
  expect(onDaySelect).toHaveBeenCalledTimes(1);
  expect(onDaySelect).toHaveBeenCalledWith(14);
});

test('a tap selects the nearest day, and a screen reader can select the next day', () => {
  const { getByTestId, onDaySelect } = renderCursor();
  const { absoluteX, absoluteY } = getDayPoint(20);
  // The tap area reaches 25 beyond the dial, so its edge is at 300 - 204 - 25 = 71.
  const tapAreaEdge = 300 - DIAL_SIZE / 2 - 25;
  fireEvent.press(getByTestId('days', { includeHiddenElements: true }), {
    nativeEvent: { locationX: absoluteX - tapAreaEdge, locationY: absoluteY - tapAreaEdge },
  });
  expect(onDaySelect).toHaveBeenLastCalledWith(20);
  // The mock leaves the `selectedDay` prop at 10, so the step leads to 11 and not to 21.
  fireEvent(getByTestId('cursor'), 'accessibilityAction', { nativeEvent: { actionName: 'increment' } });
  expect(onDaySelect).toHaveBeenLastCalledWith(11);
});
