/*
 * Checks which count is displayed after a press on plus, followed by renders that imitate the
 * answer of the parent. The cases share one sequence: render, click, render again with the later
 * props, look for the count.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import type { ComponentProps } from 'react';
import { Theme, ThemePreference } from '../theme/preference';
import { ThemeContext } from '../theme/ThemeProvider';
import { TOKENS } from '../theme/tokens';
import { NumberSelector } from './NumberSelector';

const lightTheme = {
  theme: Theme.Light,
  preference: ThemePreference.Light,
  tokens: TOKENS.light,
  setTheme() {},
};

type Props = ComponentProps<typeof NumberSelector>;

// Each case: title, props of each render, expected count. Plus is pressed after the first render.
test.each<[string, Props[], string]>([
  ['plus increases the count before `value` changes', [{ value: 2 }], '3'],
  ['a render with the same `value` keeps the increased count', [{ value: 2 }, { value: 2 }], '3'],
  [
    'the count goes back if `value` is the same after loading',
    [{ value: 2 }, { value: 2, loading: true }, { value: 2 }],
    '2',
  ],
  [
    'the count stays increased if `value` has increased after loading',
    [{ value: 2 }, { value: 2, loading: true }, { value: 3 }],
    '3',
  ],
  [
    'a `value` of 0 does not replace the count',
    [{ value: 2 }, { value: 2, loading: true }, { value: 0 }],
    '3',
  ],
  ['a new `value` replaces the count', [{ value: 2 }, { value: 7 }], '7'],
  ['plus does nothing at the maximum', [{ value: 2, max: 2 }], '2'],
])('%s', (_, [firstProps, ...laterProps], expectedCount) => {
  const createElement = (props?: Props) => (
    <ThemeContext value={lightTheme}>
      <NumberSelector {...props} />
    </ThemeContext>
  );
  const { rerender } = render(createElement(firstProps));
  fireEvent.click(screen.getByTestId('plus'));
  // `rerender` updates the mounted component instead of creating a new one, so the increased count
  // survives. With a `value` of 2 the click shows 3; if loading then ends with 2, the count
  // returns to 2, but if it ends with 0, the 3 stays.
  for (const props of laterProps) rerender(createElement(props));
  // A case can't end with `loading: true`, because a spinner then replaces the count.
  expect(screen.queryByText(expectedCount)).not.toBeNull();
});
