import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Theme, ThemePreference } from '../theme/preference';
import { Text } from '../theme/Text';
import { ThemeContext } from '../theme/ThemeProvider';
import { TOKENS } from '../theme/tokens';
import { WheelPicker } from './WheelPicker';

jest.mock('../theme/Text', () => ({ Text: jest.fn(jest.requireActual('../theme/Text').Text) }));

const light = { theme: Theme.Light, preference: ThemePreference.Light, tokens: TOKENS.light, setTheme() {} };
const ROWS = Array.from({ length: 10 }, (_, value) => ({ label: String(value), value }));

const onChange = jest.fn();
const at = (y: number) => ({ nativeEvent: { contentOffset: { x: 0, y } } });
const draw = (selected: number) => (
  <ThemeContext value={light}>
    <WheelPicker dataItems={[...ROWS]} selectedItem={ROWS[selected]} onChange={onChange} />
  </ThemeContext>
);
type Move = [event: string, offset?: number] | 'wait';

beforeEach(() => {
  jest.useFakeTimers();
  onChange.mockClear();
});

test.each<[string, Move[], number[]]>([
  ['a wheel let go of between two rows', [['scrollBeginDrag'], ['scrollEndDrag', 190], 'wait'], [3]],
  [
    'a wheel that rolls on',
    [['scrollBeginDrag'], ['scrollEndDrag', 60], ['momentumScrollBegin'], 'wait', ['momentumScrollEnd', 290]],
    [5],
  ],
  [
    'a wheel that she leaves while it rolls',
    [['scrollBeginDrag'], ['scroll', 60], ['scrollEndDrag', 60], ['momentumScrollBegin'], ['scroll', 200]],
    [3],
  ],
  [
    'a wheel that is caught again',
    [['scrollBeginDrag'], ['scrollEndDrag', 60], ['scrollBeginDrag'], 'wait'],
    [],
  ],
  [
    'a rolling wheel that is caught',
    [['momentumScrollBegin'], ['scrollBeginDrag'], ['momentumScrollEnd', 60], 'wait'],
    [],
  ],
  ['a wheel that comes back', [['scrollBeginDrag'], ['scrollEndDrag', 20], 'wait'], []],
])('%s', (_, moves, rows) => {
  render(draw(0));
  const wheel = screen.getByRole('slider');
  for (const move of moves)
    if (move === 'wait') act(() => jest.advanceTimersByTime(50));
    else fireEvent(wheel, move[0], at(move[1] ?? 0));
  expect(onChange.mock.calls).toEqual(rows.map((row) => [ROWS[row], row]));
});

test('a new choice draws two rows again, however many there are', () => {
  const { rerender } = render(draw(0));
  jest.mocked(Text).mockClear();
  rerender(draw(7));
  expect(Text).toHaveBeenCalledTimes(2);
});
