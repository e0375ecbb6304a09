import { Theme, ThemePreference } from '@mirvela/ui/src/theme/preference';
import { ThemeContext } from '@mirvela/ui/src/theme/ThemeProvider';
import { TOKENS } from '@mirvela/ui/src/theme/tokens';
import { fireEvent, render, screen } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Linking } from 'react-native';
import { HtmlText } from './HtmlText';
import { RichTextRenderer } from './RichTextRenderer';
import { samples, textWith } from './samples';

const light = { theme: Theme.Light, preference: ThemePreference.Light, tokens: TOKENS.light, setTheme() {} };

type Drawn = ReturnType<typeof screen.toJSON> | string;
const textIn = (drawn: Drawn): string =>
  typeof drawn === 'string'
    ? drawn
    : [drawn]
        .flat()
        .flatMap((part) => part?.children ?? [])
        .map(textIn)
        .join('');

function read(children: ReactNode) {
  render(<ThemeContext value={light}>{children}</ThemeContext>);
  return textIn(screen.toJSON());
}

test.each(samples)('a block "$type" shows what it says, and nothing when it is broken', (sample) => {
  const { type, data, says, broken } = sample;
  expect(read(<RichTextRenderer richText={textWith(type, data)} />)).toBe(`${says}پایان`);
  const bad = read(<RichTextRenderer richText={textWith(type, broken)} />);
  expect(bad).toMatch(/پایان$/);
  expect(bad).not.toMatch(/object|undefined|null/);
});

test('a link opens outside, unless it could run something', () => {
  const open = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  read(
    <HtmlText rtl html='<a href="https://mirvela.example/">خانه</a> <a href="javascript:alert(1)">دام</a>' />,
  );
  for (const link of screen.getAllByRole('link')) fireEvent.press(link);
  expect(open.mock.calls).toEqual([['https://mirvela.example/']]);
});
