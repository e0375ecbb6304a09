import { htmlToParagraphs } from './htmlToParagraphs';

const toReadableParagraphs = (html: string) =>
  htmlToParagraphs(html).map(({ textParts, image }) =>
    image
      ? image
      : textParts.map(({ text, formats }) => (formats.length ? `[${formats}:${text}]` : text)).join(''),
  );

test.each([
  ['یک   <b>دو  سه</b>\n چهار', ['یک [bold:دو  سه] چهار']],
  ['<p>یک</p>\n<div><p>دو<br>سه<br></p></div>', ['یک', 'دو\nسه']],
  ['<ul><li>سیب</li><li><i>انار</i></li></ul>', ['• سیب', '• [italic:انار]']],
  ['a &lt; b &amp; c', ['a < b & c']],
  ['<script>alert(1)</script><style>p{}</style>متن', ['متن']],
  ['<s><b>یک</s>دو', ['[strikethrough,bold:یک]دو']],
  ['پیش <img src="a.png" alt="سیب"> پس', ['پیش', { source: 'a.png', alt: 'سیب' }, 'پس']],
  ['<br><br>', []],
])('converts %s', (html, paragraphs) => {
  expect(toReadableParagraphs(html)).toEqual(paragraphs);
});

test("very deeply nested HTML doesn't overflow the call stack", () => {
  expect(toReadableParagraphs(`${'<div>'.repeat(50_000)}ته`)).toEqual(['ته']);
});
