import { htmlToParagraphs } from './htmlToParagraphs';

const read = (html: string) =>
  htmlToParagraphs(html).map(({ runs, picture }) =>
    picture
      ? picture
      : runs.map(({ text, formats }) => (formats.length ? `[${formats}:${text}]` : text)).join(''),
  );

test.each([
  ['یک   <b>دو  سه</b>\n چهار', ['یک [bold:دو  سه] چهار']],
  ['<p>یک</p>\n<div><p>دو<br>سه<br></p></div>', ['یک', 'دو\nسه']],
  ['<ul><li>سیب</li><li><i>انار</i></li></ul>', ['• سیب', '• [italic:انار]']],
  ['a &lt; b &amp; c', ['a < b & c']],
  ['<script>alert(1)</script><style>p{}</style>متن', ['متن']],
  ['<s><b>یک</s>دو', ['[struck,bold:یک]دو']],
  ['پیش <img src="a.png" alt="سیب"> پس', ['پیش', { source: 'a.png', alt: 'سیب' }, 'پس']],
  ['<br><br>', []],
])('%s', (html, paragraphs) => {
  expect(read(html)).toEqual(paragraphs);
});

test('a text that is nested without end is read all the same', () => {
  expect(read(`${'<div>'.repeat(50_000)}ته`)).toEqual(['ته']);
});
