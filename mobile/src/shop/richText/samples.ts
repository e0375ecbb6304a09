/**
 * Provides example blocks for checking a rich text renderer, each with valid data, the text this
 * should show, and data with wrongly typed fields. `textWith` wraps either kind of data in the
 * JSON that `parseBlocks` reads. It puts two entries that aren't objects before the block and a
 * fixed paragraph after it. A renderer that copes with all this shows the text in `says`, followed
 * by that paragraph.
 */
type Sample = {
  /**
   * `constructor` and `steps` have no component of their own in `RichTextRenderer`, so they test
   * its fallback to a quote or a list. `constructor` is also a property that plain objects
   * inherit, so a lookup in an object instead of a `Map` would find something for it.
   */
  type: string;
  data: object;
  /** What is read. */
  says: string;
  /** The same with a field that holds something else. */
  broken: object;
};

/** A block of every kind. */
export const samples: Sample[] = [
  {
    type: 'header',
    data: { text: 'عنوان <i>کج</i>', level: '3' },
    says: 'عنوان کج',
    broken: { text: 7, level: {} },
  },
  {
    type: 'paragraph',
    data: { text: 'یک <b>دو</b><br><BR />' },
    says: 'یک دو',
    broken: { text: ['a'] },
  },
  { type: 'quote', data: { text: 'گفته', caption: 'او' }, says: 'گفتهاو', broken: { text: {}, caption: 1 } },
  {
    type: 'list',
    data: { style: 'ordered', items: ['سیب', 'انار', 'به'] },
    says: '.۱سیب.۲انار.۳به',
    broken: { style: 1, items: 'a' },
  },
  {
    type: 'checklist',
    data: {
      items: [
        { text: 'شد', checked: true },
        { text: 'نشد', checked: false },
      ],
    },
    says: '☑شد☐نشد',
    broken: { items: [null, 'a', { text: [] }] },
  },
  {
    type: 'image',
    data: { file: { url: 'one.png' }, url: 'two.png', caption: 'زیرنویس' },
    says: 'زیرنویس',
    broken: { file: 'one.png', url: 5, caption: null },
  },
  {
    type: 'embed',
    data: { source: 'https://film.example/1' },
    says: 'https://film.example/1https://film.example/1',
    broken: { service: [], source: {} },
  },
  { type: 'code', data: { code: 'a < b' }, says: 'a < b', broken: { code: { a: 1 } } },
  {
    type: 'table',
    data: {
      content: [
        ['الف', 'ب'],
        ['پ', 'ت'],
      ],
    },
    says: 'الفبپت',
    broken: { content: ['a', null, [null, {}]] },
  },
  {
    type: 'warning',
    data: { title: 'هشدار', message: 'داغ است' },
    says: 'هشدارداغ است',
    broken: { title: [], message: 4 },
  },
  { type: 'raw', data: { html: '<p>خام</p>' }, says: 'خام', broken: { html: [], content: false } },
  { type: 'delimiter', data: {}, says: '', broken: { text: [] } },
  { type: 'constructor', data: { text: 'تازه' }, says: 'تازه', broken: { text: [], style: {} } },
  {
    type: 'steps',
    data: { style: 'unordered', items: ['گام'] },
    says: '•گام',
    broken: { style: 'unordered', items: {} },
  },
];

/**
 * Its text appears in none of the samples, so finding it shows that rendering got past the block
 * before it.
 */
const END = { type: 'paragraph', data: { text: 'پایان' } };

/** A text with one block, and another one after it that must always show. */
export const textWith = (type: string, data: unknown) =>
  JSON.stringify({ version: '2', blocks: [null, 'a', { type, data }, END] });
