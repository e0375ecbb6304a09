import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { render, screen, waitFor } from '@testing-library/react';
import type { ComponentProps } from 'react';
import { HtmlText } from './HtmlText';
import { RichTextRenderer } from './RichTextRenderer';
import { samples, textWith } from './samples';

// The test runner gives a piece that is fetched later without its default.
jest.mock('dompurify', () => ({ __esModule: true, default: jest.requireActual('dompurify') }));

async function open(props: ComponentProps<typeof RichTextRenderer>) {
  const { container } = render(
    <ThemeProvider>
      <RichTextRenderer {...props} />
    </ThemeProvider>,
  );
  await screen.findByText('پایان');
  return container;
}

test.each(samples)('a block "$type" shows what it says, and nothing when it is broken', async (sample) => {
  const { type, data, says, broken } = sample;
  const good = await open({ richText: textWith(type, data) });
  expect(good.textContent).toBe(`${says}پایان`);
  good.remove();
  const bad = await open({ richText: textWith(type, broken) });
  expect(bad.textContent).not.toMatch(/object|undefined|null/);
});

test.each([
  ['3', '20px'],
  [9, '14px'],
  [0, '22px'],
  [undefined, '22px'],
  ['high', '22px'],
])('a heading of level %p is %s high', async (level, fontSize) => {
  await open({ richText: textWith('header', { text: 'عنوان', level }) });
  expect(screen.getByRole('heading').style.fontSize).toBe(fontSize);
});

test("the caller's style lies over texts, not over what stands beside them", async () => {
  const richText = textWith('warning', { title: 'هشدار', message: 'داغ است' });
  await open({ richText, textStyle: { color: 'rgb(1, 2, 3)' } });
  expect(getComputedStyle(await screen.findByText('داغ است')).color).toBe('rgb(1, 2, 3)');
  expect(getComputedStyle(screen.getByText('هشدار')).color).not.toBe('rgb(1, 2, 3)');
});

test('nothing in a text runs, and its links open outside', async () => {
  const html =
    '<a href="https://mirvela.example/">خانه</a><a href="javascript:alert(1)">دام</a><img src="x" onerror="alert(1)"><script>alert(1)</script>';
  const { container } = render(
    <ThemeProvider>
      <HtmlText rtl html={html} />
    </ThemeProvider>,
  );
  await waitFor(() => expect(container.textContent).toBe('خانهدام'));
  expect(container.innerHTML).not.toMatch(/alert|script/);
  expect(screen.getByRole('link', { name: 'خانه' }).getAttribute('target')).toBe('_blank');
});

test('a text that is no JSON draws nothing', () => {
  const error = jest.spyOn(console, 'error').mockImplementation();
  const { container } = render(
    <ThemeProvider>
      <RichTextRenderer richText="{blocks" />
      <RichTextRenderer richText="" />
      <RichTextRenderer richText="[]" />
    </ThemeProvider>,
  );
  expect(container.textContent).toBe('');
  expect(error).toHaveBeenCalledTimes(1);
  expect(error).toHaveBeenCalledWith('Error parsing rich text JSON:', expect.any(SyntaxError));
  error.mockRestore();
});
