import { fireEvent, render, screen } from '@testing-library/react';
import { ThemeProvider } from '../theme/ThemeProvider';
import { WheelPicker } from './WheelPicker';

const ROWS = Array.from({ length: 10 }, (_, value) => ({ label: String(value), value }));

test.each([
  ['a wheel that still rolls counts as it shows', { clientHeight: 290, scrollTop: 180 }, [[ROWS[3], 3]]],
  ['a wheel beneath another screen says nothing', { clientHeight: 0, scrollTop: 180 }, []],
])('when she presses elsewhere, %s', (_, place, told) => {
  const onChange = jest.fn();
  render(
    <ThemeProvider>
      <WheelPicker dataItems={ROWS} selectedItem={ROWS[0]} onChange={onChange} />
    </ThemeProvider>,
  );
  for (const [name, value] of Object.entries(place))
    Object.defineProperty(screen.getByRole('slider'), name, { value });
  fireEvent.pointerDown(document.body);
  expect(onChange.mock.calls).toEqual(told);
});

test('a row that she asks for by keyboard counts before the wheel is there', () => {
  const onChange = jest.fn();
  render(
    <ThemeProvider>
      <WheelPicker dataItems={ROWS} selectedItem={ROWS[0]} onChange={onChange} />
    </ThemeProvider>,
  );
  const wheel = screen.getByRole('slider');
  for (const [name, value] of Object.entries({ clientHeight: 290, scrollTop: 60, scroll() {} }))
    Object.defineProperty(wheel, name, { value });
  fireEvent.keyDown(wheel, { key: 'ArrowDown' });
  fireEvent.keyDown(wheel, { key: 'ArrowDown' });
  fireEvent.pointerDown(document.body);
  expect(onChange.mock.calls.map(([, row]) => row)).toEqual([1, 2]);
});
