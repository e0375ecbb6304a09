/*
 * Provides sample content for a product page, and an instalment offer that is kept apart because
 * it belongs to a variant. Editor texts are serialized by `createEditorText`, so `description` and
 * `richText` are JSON strings that a reader has to parse. The attributes come partly from the two
 * tables and partly from single calls, and they appear in the order in which they are spread into
 * the array. The object sets no name, price or variants, so the code that spreads it into a
 * product has to supply them.
 */
import type { Attribute, Product } from './products.ts';

/** Creates formatted text in the JSON format of the shop's text editor, which stores a list of blocks. */
const createEditorText = (...blocks: [type: string, data: object][]) =>
  JSON.stringify({
    time: 1_766_000_000_000,
    version: '2.30.7',
    blocks: blocks.map(([type, data], index) => ({ id: `block-${index + 1}`, type, data })),
  });

/**
 * Each row holds a name and a value, and the value is used as both `name` and `value` of the
 * attribute's single entry. Slugs come from the position: the first row becomes `fact-1`, the last
 * of the twelve `fact-12`. Inserting a row in the middle would therefore shift the slugs of the
 * rows below it, while appending one keeps them stable.
 */
const DROPDOWN_ATTRIBUTES = [
  ['حجم', '12 میلی‌لیتر'],
  ['نوع پوشش', 'براق'],
  ['زمان خشک شدن', '3 دقیقه'],
  ['ماندگاری روی ناخن', '7 روز'],
  ['پایه', 'آب'],
  ['عصاره', 'بابونه و چای سبز'],
  ['بو', 'ملایم'],
  ['مناسب برای', 'ناخن‌های شکننده'],
  ['مناسب بارداری', 'بله'],
  ['وگان', 'بله'],
  ['کشور سازنده', 'ایران'],
  ['ماندگاری پس از باز شدن', '12 ماه'],
];

/** Attributes of types that the app can't display yet. It shows only their names as headings. */
const UNSUPPORTED_ATTRIBUTES = [
  ['PLAIN_TEXT', 'شماره‌ی پروانه‌ی بهداشتی', '56/11234'],
  ['NUMERIC', 'وزن بسته', '48'],
  ['BOOLEAN', 'نیاز به لاک پایه', 'خیر'],
  ['DATE', 'تاریخ تولید', '2025-09-01'],
  ['DATE_TIME', 'آخرین بررسی کیفیت', '2025-11-20T08:30:00Z'],
  ['FILE', 'برگه‌ی ایمنی', 'safety.pdf'],
  ['REFERENCE', 'محصول مکمل', 'پاک‌کننده‌ی لاک'],
  ['SWATCH', 'رنگ بسته‌بندی', '#F3EDF8'],
];

/**
 * Collects any number of values into an array: a dropdown passes one, the multiselect four. Rich
 * text attributes carry their content in `richText` instead of `value`. The slug should be unique
 * within a product, because the ids of the values are built from it. Rows of
 * `UNSUPPORTED_ATTRIBUTES` derive it from the type, so `DATE_TIME` becomes `other-date_time`, and
 * a second row of the same type would get the same slug.
 */
const createAttribute = (inputType: string, slug: string, name: string, ...values: Attribute['values']) => ({
  name,
  slug,
  inputType,
  values,
});

/** Fills every optional field of a product, so that its page shows all sections. */
export const productWithAllFields: Partial<Omit<Product, 'variants' | 'brand' | 'category'>> = {
  pictureCount: 5,
  seller: { name: 'ارسال از انبار میرولا در تهران', title: 'فروشگاه میرولا' },
  policyCards: [
    {
      key: 'authenticity',
      title: 'ضمانت اصل بودن کالا',
      description: 'این کالا از نماینده‌ی رسمی آن خریده شده است. اگر اصل نبود، همه‌ی پول شما برمی‌گردد.',
      icon: '/pictures/policy-authenticity.svg',
    },
    {
      key: 'return',
      title: 'هفت روز ضمانت بازگشت',
      description: 'تا وقتی بسته باز نشده، می‌توانید آن را پس بدهید.',
      icon: '/pictures/policy-return.svg',
    },
  ],
  description: createEditorText(['paragraph', { text: 'لاکی بر پایه‌ی آب، <b>بدون بوی تند</b>.' }]),
  richText: createEditorText(
    ['header', { text: 'رنگی که ناخن را خسته نمی‌کند', level: 3 }],
    [
      'paragraph',
      {
        text: 'این لاک بر پایه‌ی آب ساخته شده و <b>تولوئن، فرمالدهید و کافور</b> ندارد. رنگ آن یک هفته می‌ماند و با پاک‌کننده‌ی ملایم برداشته می‌شود.<br>',
      },
    ],
    ['header', { text: 'روش استفاده', level: 4 }],
    [
      'list',
      {
        style: 'ordered',
        items: ['ناخن را تمیز و خشک کنید.', 'یک لایه‌ی نازک بزنید.', 'پس از سه دقیقه لایه‌ی دوم را بزنید.'],
      },
    ],
    ['image', { file: { url: '/pictures/polish-in-use-1200x675.png' }, caption: 'دو لایه، رنگی یکدست' }],
    [
      'list',
      { style: 'unordered', items: ['بدون آزمایش روی حیوانات.', 'برس پهن، <i>مناسب ناخن‌های کوتاه</i>.'] },
    ],
    ['quote', { text: 'پوست دور ناخن هم مراقبت می‌خواهد.', caption: 'تیم پوست و مو' }],
    ['warning', { title: 'دور از آتش', message: 'در جای خنک و دور از دسترس کودکان نگه دارید.' }],
    ['delimiter', {}],
    [
      'table',
      {
        content: [
          ['رنگ', 'پوشش'],
          ['قرمز', 'کامل'],
          ['صورتی', 'نیمه‌شفاف'],
        ],
      },
    ],
  ),
  attributes: [
    ...DROPDOWN_ATTRIBUTES.map(([name = '', value], index) =>
      createAttribute('DROPDOWN', `fact-${index + 1}`, name, { name: value, value }),
    ),
    createAttribute('RICH_TEXT', 'most_important', 'مهم‌ترین ویژگی‌ها', {
      name: 'مهم‌ترین ویژگی‌ها',
      richText: createEditorText([
        'list',
        { style: 'unordered', items: ['بدون بوی تند.', 'مناسب دوران بارداری.', 'تنفس‌پذیر برای ناخن.'] },
      ]),
    }),
    createAttribute('RICH_TEXT', 'ingredients', 'ترکیبات', {
      name: 'ترکیبات',
      richText: createEditorText([
        'paragraph',
        { text: 'آب، کوپلیمر اکریلات، گلیسیرین، عصاره‌ی بابونه، عصاره‌ی چای سبز، رنگ‌دانه‌ی معدنی.' },
      ]),
    }),
    createAttribute(
      'MULTISELECT',
      'good-for',
      'مناسب چه کسانی است؟',
      ...['ناخن‌های شکننده', 'پوست حساس', 'دوران بارداری و شیردهی', 'نوجوانان'].map((name) => ({ name })),
    ),
    ...UNSUPPORTED_ATTRIBUTES.map(([inputType = '', name = '', value]) =>
      createAttribute(inputType, `other-${inputType.toLowerCase()}`, name, { name: value, value }),
    ),
  ],
};

/** The offer to pay for a product in instalments. */
export const INSTALMENT_OFFER = {
  icon: '/pictures/instalments-72x72.png',
  title: 'خرید در چهار قسط',
  description: 'بدون سود و بدون کارمزد، با پرداخت قسط اول در همین خرید',
  installment: 'هر قسط 21,250 تومان',
};
