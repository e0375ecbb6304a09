/*
 * Feeds scroll events with chosen offsets to a rendered wheel and compares the rows passed to
 * `onChange`. Timers are fake, so a `wait` step decides when delayed work runs. With the default
 * row height of 58, an offset divided by 58 and rounded gives the row, for example 190 / 58 ≈ 3.3,
 * row 3.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Theme, ThemePreference } from '../theme/preference';
import { Text } from '../theme/Text';
import { ThemeContext } from '../theme/ThemeProvider';
import { TOKENS } from '../theme/tokens';
import { WheelPicker } from './WheelPicker';

// Wraps the real component, so rows still render while their render calls can be counted.
jest.mock('../theme/Text', () => ({ Text: jest.fn(jest.requireActual('../theme/Text').Text) }));

/**
 * Shared by all renders, because a new context value would re-render every consumer of the context
 * in spite of `memo`.
 */
const lightTheme = {
  theme: Theme.Light,
  preference: ThemePreference.Light,
  tokens: TOKENS.light,
  setTheme() {},
};
const ROWS = Array.from({ length: 10 }, (_title, value) => ({ label: String(value), value }));

const onChange = jest.fn();
const createScrollEvent = (y: number) => ({ nativeEvent: { contentOffset: { x: 0, y } } });
/**
 * The copied array is new on each call, so the re-render test also covers callers that rebuild
 * their items.
 */
const createWheel = (selectedIndex: number) => (
  <ThemeContext value={lightTheme}>
    <WheelPicker dataItems={[...ROWS]} selectedItem={ROWS[selectedIndex]} onChange={onChange} />
  </ThemeContext>
);
type WheelAction = [event: string, offset?: number] | 'wait';

beforeEach(() => {
  jest.useFakeTimers();
  onChange.mockClear();
});

// Offset 60 belongs to row 1, which none of these cases may report: the wheel is still held, or
// goes on spinning.
test.each<[string, WheelAction[], number[]]>([
  [
    'a wheel released between two rows selects the nearest row',
    [['scrollBeginDrag'], ['scrollEndDrag', 190], 'wait'],
    [3],
  ],
  [
    'a wheel that spins after a drag selects the row where it stops',
    [['scrollBeginDrag'], ['scrollEndDrag', 60], ['momentumScrollBegin'], 'wait', ['momentumScrollEnd', 290]],
    [5],
  ],
  [
    'a spinning wheel selects the rows that it passes',
    [['scrollBeginDrag'], ['scroll', 60], ['scrollEndDrag', 60], ['momentumScrollBegin'], ['scroll', 200]],
    [3],
  ],
  [
    'a wheel that is touched again right after a drag selects nothing yet',
    [['scrollBeginDrag'], ['scrollEndDrag', 60], ['scrollBeginDrag'], 'wait'],
    [],
  ],
  [
    'a spinning wheel that is stopped by a finger selects nothing yet',
    [['momentumScrollBegin'], ['scrollBeginDrag'], ['momentumScrollEnd', 60], 'wait'],
    [],
  ],
  [
    'a wheel that returns to its selected row reports no change',
    [['scrollBeginDrag'], ['scrollEndDrag', 20], 'wait'],
    [],
  ],
])('%s', (_title, actions, expectedRows) => {
  render(createWheel(0));
  const wheel = screen.getByRole('slider');
  for (const action of actions)
    if (action === 'wait') act(() => jest.advanceTimersByTime(50));
    else fireEvent(wheel, action[0], createScrollEvent(action[1] ?? 0));
  expect(onChange.mock.calls).toEqual(expectedRows.map((row) => [ROWS[row], row]));
});

test('a new selection re-renders only the old and the new row', () => {
  const { rerender } = render(createWheel(0));
  // Forget the ten calls of the first render. Then only rows 0 and 7 get a different `isSelected`.
  jest.mocked(Text).mockClear();
  rerender(createWheel(7));
  expect(Text).toHaveBeenCalledTimes(2);
});
