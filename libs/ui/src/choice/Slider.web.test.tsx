/*
 * Checks that arrow keys follow the visible direction when the lowest value is at the right.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { ThemeProvider } from '../theme/ThemeProvider';
import { Slider } from './Slider';

test('the arrow keys move the thumb in their direction without the help of the browser', () => {
  const onSlidingComplete = jest.fn();
  render(
    <Slider
      value={1}
      maximumValue={2}
      step={1}
      lowestValueSide="right"
      onSlidingComplete={onSlidingComplete}
    />,
    { wrapper: ThemeProvider },
  );
  // From 1, the first left press gives 2 and the second does nothing at the maximum. The right
  // presses give 1 and 0, and the last does nothing at the minimum.
  for (const key of ['ArrowLeft', 'ArrowLeft', 'ArrowRight', 'ArrowRight', 'ArrowRight'])
    fireEvent.keyDown(screen.getByRole('slider'), { key });
  expect(onSlidingComplete.mock.calls).toEqual([[2], [1], [0]]);
});
