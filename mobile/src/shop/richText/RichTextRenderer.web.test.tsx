/*
 * Checks the web rendering in the DOM: the text of the sample blocks, heading sizes, the reach of
 * `textStyle`, the cleaning of HTML, and empty or invalid input. HTML can appear some time after
 * the first render, so most tests wait for an expected text before they look at anything else.
 * `renderRichText` does this wait for rich texts that end with the paragraph from
 * `createRichText`.
 */
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { render, screen, waitFor } from '@testing-library/react';
import type { ComponentProps } from 'react';
import { blockSamples, createRichText } from './blockSamples';
import { HtmlText } from './HtmlText';
import { RichTextRenderer } from './RichTextRenderer';

// The app loads this library with `import()`. In tests, the loaded module has no `default` export without this mock.
jest.mock('dompurify', () => ({ __esModule: true, default: jest.requireActual('dompurify') }));

async function renderRichText(props: ComponentProps<typeof RichTextRenderer>) {
  const { container } = render(
    <ThemeProvider>
      <RichTextRenderer {...props} />
    </ThemeProvider>,
  );
  // This is also an assertion: `findByText` rejects if the last paragraph never appears. That is
  // why the malformed case below doesn't check for it again.
  await screen.findByText('پایان');
  return container;
}

test.each(blockSamples)(
  'a block of type "$type" shows its text, and malformed data doesn\'t hide the next block',
  async (sample) => {
    const { type, data, expectedText, malformedData } = sample;
    const container = await renderRichText({ richText: createRichText(type, data) });
    expect(container.textContent).toBe(`${expectedText}پایان`);
    // The second render shows the same last paragraph. `findByText` fails on more than one match,
    // so the first result has to leave the document.
    container.remove();
    const malformedContainer = await renderRichText({ richText: createRichText(type, malformedData) });
    expect(malformedContainer.textContent).not.toMatch(/object|undefined|null/);
  },
);

// `toHeadingLevel` turns these values into 3, 6, 2, 2 and 2. The 9 is capped at 6, while 0 is
// falsy and so gets the default 2 instead of being raised to 1.
test.each([
  ['3', '20px'],
  [9, '14px'],
  [0, '22px'],
  [undefined, '22px'],
  ['high', '22px'],
])('a heading of level %p has a font size of %s', async (level, fontSize) => {
  await renderRichText({ richText: createRichText('header', { text: 'عنوان', level }) });
  expect(screen.getByRole('heading').style.fontSize).toBe(fontSize);
});

test('textStyle changes the message of a warning, but not its title', async () => {
  const richText = createRichText('warning', { title: 'هشدار', message: 'داغ است' });
  await renderRichText({ richText, textStyle: { color: 'rgb(1, 2, 3)' } });
  // The computed style also covers a colour that the element inherits from a parent.
  expect(getComputedStyle(await screen.findByText('داغ است')).color).toBe('rgb(1, 2, 3)');
  expect(getComputedStyle(screen.getByText('هشدار')).color).not.toBe('rgb(1, 2, 3)');
});

test('scripts in HTML are removed, and links open in a new tab', async () => {
  const html =
    '<a href="https://mirvela.example/">خانه</a><a href="javascript:alert(1)">دام</a><img src="x" onerror="alert(1)"><script>alert(1)</script>';
  const { container } = render(
    <ThemeProvider>
      <HtmlText rtl html={html} />
    </ThemeProvider>,
  );
  await waitFor(() => expect(container.textContent).toBe('خانهدام'));
  // `innerHTML` includes attributes, so this also catches a remaining `onerror` handler or
  // `javascript:` URL, which `textContent` wouldn't show.
  expect(container.innerHTML).not.toMatch(/alert|script/);
  expect(screen.getByRole('link', { name: 'خانه' }).getAttribute('target')).toBe('_blank');
});

test('an empty or invalid text renders nothing', () => {
  const consoleError = jest.spyOn(console, 'error').mockImplementation();
  const { container } = render(
    <ThemeProvider>
      <RichTextRenderer richText="{blocks" />
      <RichTextRenderer richText="" />
      <RichTextRenderer richText="[]" />
    </ThemeProvider>,
  );
  expect(container.textContent).toBe('');
  // Only `{blocks` is logged. The empty string returns before parsing, and `[]` is valid JSON that
  // is dropped for not being an object. Parsed texts are cached, so an earlier test that used
  // `{blocks` would make this count 0.
  expect(consoleError).toHaveBeenCalledTimes(1);
  expect(consoleError).toHaveBeenCalledWith('Error parsing rich text JSON:', expect.any(SyntaxError));
  consoleError.mockRestore();
});
