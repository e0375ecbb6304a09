/*
 * Checks how `htmlToParagraphs` splits HTML into paragraphs, using a compact notation that keeps
 * the expected values readable.
 */
import { htmlToParagraphs } from './htmlToParagraphs';

/**
 * An image stays an object. Formatted text becomes `[formats:text]`, with several formats joined
 * by commas, outermost first, as in `[strikethrough,bold:یک]`.
 */
const toReadableParagraphs = (html: string) =>
  htmlToParagraphs(html).map(({ textParts, image }) =>
    image
      ? image
      : textParts.map(({ text, formats }) => (formats.length ? `[${formats}:${text}]` : text)).join(''),
  );

test.each([
  ['یک   <b>دو  سه</b>\n چهار', ['یک [bold:دو  سه] چهار']],
  ['<p>یک</p>\n<div><p>دو<br>سه<br></p></div>', ['یک', 'دو\nسه']],
  ['یک <font color="red">دو</font> <custom>سه</custom>', ['یک دو سه']],
  ['<ul><li>سیب</li><li><i>انار</i></li></ul>', ['• سیب', '• [italic:انار]']],
  ['<ol><li>سیب<ul><li>سرخ</li></ul></li><li>انار</li></ol>', ['1. سیب', '• سرخ', '2. انار']],
  ['<ol start="3"><li>سیب</li></ol><li>انار</li>', ['3. سیب', '• انار']],
  ['<ul><li> <p>سیب</p><p>سرخ</p></li><li></li></ul><p>پس</p>', ['• سیب', 'سرخ', 'پس']],
  ['a &lt; b &amp; c', ['a < b & c']],
  ['<script>alert(1)</script><style>p{}</style>متن', ['متن']],
  ['<s><b>یک</s>دو', ['[strikethrough,bold:یک]دو']],
  ['پیش <img src="a.png" alt="سیب"> پس', ['پیش', { source: 'a.png', alt: 'سیب' }, 'پس']],
  ['<br><br>', []],
])('converts %s', (html, paragraphs) => {
  expect(toReadableParagraphs(html)).toEqual(paragraphs);
});

test("very deeply nested HTML doesn't overflow the call stack", () => {
  // The converter keeps open tags in an array instead of calling itself, so depth costs no call
  // stack. The tags are never closed, yet the text must still come out.
  expect(toReadableParagraphs(`${'<div>'.repeat(50_000)}ته`)).toEqual(['ته']);
});
