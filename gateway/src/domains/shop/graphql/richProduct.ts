/*
 * Holds fixed Persian content for one product, with the brand, category and variants left out of
 * its type. Its long texts are JSON strings of blocks, numbered by position from `block-1` and
 * stamped with a constant time, so the same blocks give the same string. The 23 attributes are
 * joined in a set order: twelve facts, two rich texts, one multiple choice and eight of other
 * input types. It is all built once, when the module loads, so importers share the same objects
 * and a change to one would show everywhere. The instalment offer is plain text: its amount isn't
 * calculated from a price.
 */
import type { Attribute, Product } from './products.ts';

/** A text as the shop's editors write it: block by block. */
const text = (...blocks: [type: string, data: object][]) =>
  JSON.stringify({
    time: 1_766_000_000_000,
    version: '2.30.7',
    blocks: blocks.map(([type, data], index) => ({ id: `block-${index + 1}`, type, data })),
  });

/**
 * Each row is a name and a value, which `richProduct` turns into a `DROPDOWN` attribute with a
 * single entry. The slug comes from the row's position: the first row becomes `fact-1`, the
 * twelfth `fact-12`. A row inserted in the middle therefore renumbers those after it, while one
 * added at the end leaves the existing slugs alone.
 */
const FACTS = [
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

/** What the app has nothing to show for yet: their headings stand alone. */
const OTHERS = [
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
 * Takes the values as rest arguments, so one helper serves both the single value of a fact and the
 * four choices of `MULTISELECT`; without values, the list is empty. The slugs of `OTHERS` come
 * from the input type alone, so `DATE_TIME` gives `other-date_time` and a second row of that type
 * would repeat the slug.
 */
const attribute = (inputType: string, slug: string, name: string, ...values: Attribute['values']) => ({
  name,
  slug,
  inputType,
  values,
});

/** All that a product can tell about itself. */
export const richProduct: Partial<Omit<Product, 'variants' | 'brand' | 'category'>> = {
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
  description: text(['paragraph', { text: 'لاکی بر پایه‌ی آب، <b>بدون بوی تند</b>.' }]),
  richText: text(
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
    ...FACTS.map(([name = '', value], index) =>
      attribute('DROPDOWN', `fact-${index + 1}`, name, { name: value, value }),
    ),
    attribute('RICH_TEXT', 'most_important', 'مهم‌ترین ویژگی‌ها', {
      name: 'مهم‌ترین ویژگی‌ها',
      richText: text([
        'list',
        { style: 'unordered', items: ['بدون بوی تند.', 'مناسب دوران بارداری.', 'تنفس‌پذیر برای ناخن.'] },
      ]),
    }),
    attribute('RICH_TEXT', 'ingredients', 'ترکیبات', {
      name: 'ترکیبات',
      richText: text([
        'paragraph',
        { text: 'آب، کوپلیمر اکریلات، گلیسیرین، عصاره‌ی بابونه، عصاره‌ی چای سبز، رنگ‌دانه‌ی معدنی.' },
      ]),
    }),
    attribute(
      'MULTISELECT',
      'good-for',
      'مناسب چه کسانی است؟',
      ...['ناخن‌های شکننده', 'پوست حساس', 'دوران بارداری و شیردهی', 'نوجوانان'].map((name) => ({ name })),
    ),
    ...OTHERS.map(([inputType = '', name = '', value]) =>
      attribute(inputType, `other-${inputType.toLowerCase()}`, name, { name: value, value }),
    ),
  ],
};

/** What a service for instalments offers for it. */
export const INSTALMENTS = {
  icon: '/pictures/instalments-72x72.png',
  title: 'خرید در چهار قسط',
  description: 'بدون سود و بدون کارمزد، با پرداخت قسط اول در همین خرید',
  installment: 'هر قسط 21,250 تومان',
};
