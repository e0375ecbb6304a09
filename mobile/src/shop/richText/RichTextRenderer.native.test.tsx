/*
 * Renders the sample blocks with the native `RichTextRenderer` and compares the text of the
 * resulting tree, then presses the links in an `HtmlText`. `renderToText` puts the light theme
 * straight into the context and returns all text in one string, which for a rich text ends with
 * the paragraph that `createRichText` adds. The link test ignores that string and queries
 * `screen`.
 */
import { Theme, ThemePreference } from '@mirvela/ui/src/theme/preference';
import { ThemeContext } from '@mirvela/ui/src/theme/ThemeProvider';
import { TOKENS } from '@mirvela/ui/src/theme/tokens';
import { fireEvent, render, screen } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Linking } from 'react-native';
import { blockSamples, createRichText } from './blockSamples';
import { HtmlText } from './HtmlText';
import { RichTextRenderer } from './RichTextRenderer';

const lightTheme = {
  theme: Theme.Light,
  preference: ThemePreference.Light,
  tokens: TOKENS.light,
  setTheme() {},
};

type RenderedNode = ReturnType<typeof screen.toJSON> | string;
/**
 * `toJSON` gives null, one element or an array, so the node is wrapped and flattened first. Null
 * and elements without children add an empty string.
 */
const getText = (node: RenderedNode): string =>
  typeof node === 'string'
    ? node
    : [node]
        .flat()
        .flatMap((element) => element?.children ?? [])
        .map(getText)
        .join('');

function renderToText(children: ReactNode) {
  render(<ThemeContext value={lightTheme}>{children}</ThemeContext>);
  return getText(screen.toJSON());
}

test.each(blockSamples)(
  'a block of type "$type" shows its text, and malformed data doesn\'t hide the next block',
  (sample) => {
    const { type, data, expectedText, malformedData } = sample;
    expect(renderToText(<RichTextRenderer richText={createRichText(type, data)} />)).toBe(
      `${expectedText}پایان`,
    );
    const malformedText = renderToText(<RichTextRenderer richText={createRichText(type, malformedData)} />);
    // Only the end is compared, because malformed data can still show something: the warning's
    // `message: 4` appears as "4" before the last paragraph.
    expect(malformedText).toMatch(/پایان$/);
    expect(malformedText).not.toMatch(/object|undefined|null/);
  },
);

test('a press on a link opens the browser, but not for a javascript: URL', () => {
  const openUrl = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  renderToText(
    <HtmlText rtl html='<a href="https://mirvela.example/">خانه</a> <a href="javascript:alert(1)">دام</a>' />,
  );
  for (const link of screen.getAllByRole('link')) fireEvent.press(link);
  // Comparing the whole list of calls shows that the first link opened and that nothing else did.
  expect(openUrl.mock.calls).toEqual([['https://mirvela.example/']]);
});
