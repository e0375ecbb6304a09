import { fireEvent, render, screen } from '@testing-library/react';
import type { ComponentProps } from 'react';
import { Theme, ThemePreference } from '../theme/preference';
import { ThemeContext } from '../theme/ThemeProvider';
import { TOKENS } from '../theme/tokens';
import { NumberSelector } from './NumberSelector';

const light = { theme: Theme.Light, preference: ThemePreference.Light, tokens: TOKENS.light, setTheme() {} };

type Props = ComponentProps<typeof NumberSelector>;

// Each line: what the caller passes in turn, with a press on plus after the first, and the count at the end.
test.each<[string, Props[], string]>([
  ['a step stands until the caller answers', [{ value: 2 }], '3'],
  ['a caller that does not follow changes nothing', [{ value: 2 }, { value: 2 }], '3'],
  ['a refused step is taken back', [{ value: 2 }, { value: 2, loading: true }, { value: 2 }], '2'],
  ['an accepted step stays', [{ value: 2 }, { value: 2, loading: true }, { value: 3 }], '3'],
  ['0 is no count to follow', [{ value: 2 }, { value: 2, loading: true }, { value: 0 }], '3'],
  ['another count is followed', [{ value: 2 }, { value: 7 }], '7'],
  ['there is no step beyond the limit', [{ value: 2, max: 2 }], '2'],
])('%s', (_, [first, ...later], count) => {
  const draw = (props?: Props) => (
    <ThemeContext value={light}>
      <NumberSelector {...props} />
    </ThemeContext>
  );
  const { rerender } = render(draw(first));
  fireEvent.click(screen.getByTestId('plus'));
  for (const props of later) rerender(draw(props));
  expect(screen.queryByText(count)).not.toBeNull();
});
