/*
 * Covers the browser behaviour of the wheel: a press elsewhere on the page and the arrow keys.
 * jsdom calculates no layout, so the tests define the wheel's size and scroll position themselves
 * before they fire events.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { ThemeProvider } from '../theme/ThemeProvider';
import { WheelPicker } from './WheelPicker';

const ROWS = Array.from({ length: 10 }, (_, value) => ({ label: String(value), value }));

// The height 290 is five rows of 58, and 180 / 58 ≈ 3.1 gives row 3. A covered wheel has no
// height, so its offset must not count.
test.each([
  ['a spinning wheel selects its current row', { clientHeight: 290, scrollTop: 180 }, [[ROWS[3], 3]]],
  ['a wheel that another screen covers selects nothing', { clientHeight: 0, scrollTop: 180 }, []],
])('when the user presses outside the wheel, %s', (_title, elementProperties, expectedCalls) => {
  const onChange = jest.fn();
  render(
    <ThemeProvider>
      <WheelPicker dataItems={ROWS} selectedItem={ROWS[0]} onChange={onChange} />
    </ThemeProvider>,
  );
  for (const [name, value] of Object.entries(elementProperties))
    Object.defineProperty(screen.getByRole('slider'), name, { value });
  fireEvent.pointerDown(document.body);
  expect(onChange.mock.calls).toEqual(expectedCalls);
});

test('arrow keys select a row at once, before the wheel has scrolled to it', () => {
  const onChange = jest.fn();
  render(
    <ThemeProvider>
      <WheelPicker dataItems={ROWS} selectedItem={ROWS[0]} onChange={onChange} />
    </ThemeProvider>,
  );
  const wheel = screen.getByRole('slider');
  // The offset stays at 60, as if the wheel were still on its way.
  for (const [name, value] of Object.entries({ clientHeight: 290, scrollTop: 60, scroll() {} }))
    Object.defineProperty(wheel, name, { value });
  fireEvent.keyDown(wheel, { key: 'ArrowDown' });
  fireEvent.keyDown(wheel, { key: 'ArrowDown' });
  fireEvent.pointerDown(document.body);
  // The second key press counts from row 1, which the first one selected, although `selectedItem`
  // is still row 0. The press outside adds no call for the row at offset 60, because the keys
  // started an automatic scroll.
  expect(onChange.mock.calls.map(([, index]) => index)).toEqual([1, 2]);
});
