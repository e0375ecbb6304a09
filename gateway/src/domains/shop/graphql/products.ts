/*
 * Defines products, variants, brands and collections, and creates the shop's range.
 * `createProducts` passes short seeds through `createProduct`, which derives ids, slug, pictures
 * and defaults from the product number, so each number may be used only once. Four products are
 * written by hand for special cases, and the others combine a kind with a scent. Each call creates
 * new variant objects, so stock changed in one list doesn't affect another.
 */
import { toGlobalId } from './ids.ts';
import { INSTALMENT_OFFER, productWithAllFields } from './productWithAllFields.ts';

export type Variant = {
  id: string;
  name: string;
  /** The colour or size that distinguishes this variant from the others. */
  option?: { attribute: 'color_variant' | 'size_variant'; value: string };
  price: number;
  /** The price before the discount. */
  fullPrice: number;
  /**
   * Pieces left. Creating an order from a basket lowers it, and 0 means sold out.
   */
  stock: number;
  /**
   * Upper limit for one basket, in addition to the stock. If it is missing, only the stock counts.
   */
  maxPerCustomer?: number;
  instalments?: { icon: string; title: string; description: string; installment: string };
};

export type Attribute = {
  name: string;
  slug: string;
  inputType: string;
  values: { name?: string; value?: string; richText?: string }[];
};

export type Product = {
  id: string;
  /** The URLs of all pictures of this product are built from this name. */
  pictureName: string;
  pictureCount: number;
  name: string;
  slug: string;
  isOriginal: boolean;
  rating: number;
  soldCount: number;
  /**
   * Global id of the brand, not its name. `category` and `collections` hold global ids, too.
   */
  brand: string;
  category: string;
  collections: string[];
  seller?: { name: string; title: string };
  description?: string;
  richText?: string;
  attributes: Attribute[];
  policyCards: { key: string; title: string; description: string; icon: string }[];
  variants: Variant[];
};

export type Brand = { id: string; name: string; slug: string; description: string; logo: string };

/**
 * `number` is taken out of the rest, so it ends up only in the encoded id.
 */
export const brands: Brand[] = [
  { number: 3, name: 'ماه‌برگ', slug: 'mahbarg' },
  { number: 4, name: 'نیل‌دانه', slug: 'nildaneh' },
].map(({ number, ...brand }) => ({
  ...brand,
  id: toGlobalId('Brand', number),
  description: 'مراقبت روزانه با گیاهان ایرانی',
  logo: `/pictures/${brand.slug}-200x200.png`,
}));

export const collections = [{ id: toGlobalId('Collection', 5), name: 'پیشنهاد این هفته', slug: 'this-week' }];

/**
 * What has to be given for a product. `brand` and `category` are plain numbers here, and variants
 * have no price, because all variants of a product share the product's price.
 */
type ProductSeed = Partial<Omit<Product, 'variants' | 'brand' | 'category'>> & {
  number: number;
  name: string;
  price: number;
  fullPrice?: number;
  brand?: number;
  category?: number;
  variants: (Pick<Variant, 'stock' | 'maxPerCustomer' | 'option' | 'instalments'> & { name?: string })[];
};

/**
 * The order of the spreads matters. `otherFields` follows the defaults and can replace them, for
 * example `pictureName`, while `id` and the prices of a variant come last and can't be replaced by
 * a seed. Product 12 gets the rating 3 + 2 * 0.5 = 4, the sold count 372 % 97 = 81 and, for its
 * second variant, the number 122. Without `fullPrice` there is no discount.
 */
const createProduct = ({
  number,
  price,
  fullPrice = price,
  brand = 4,
  category = 2,
  variants,
  ...otherFields
}: ProductSeed): Product => ({
  id: toGlobalId('Product', number),
  pictureName: `product-${number}`,
  pictureCount: 3,
  slug: `product-${number}`,
  isOriginal: number % 2 === 1,
  rating: 3 + (number % 5) * 0.5,
  soldCount: (number * 31) % 97,
  brand: toGlobalId('Brand', brand),
  category: toGlobalId('Category', category),
  collections: [],
  attributes: [],
  policyCards: [],
  ...otherFields,
  variants: variants.map((variant, index) => ({
    name: '',
    ...variant,
    id: toGlobalId('ProductVariant', `${number}${index + 1}`),
    price,
    fullPrice,
  })),
});

/**
 * `as const` keeps the literal type; as a plain string, `attribute` wouldn't fit `Variant`.
 */
const createColorVariant = (name: string, value: string, stock: number) => ({
  name,
  stock,
  option: { attribute: 'color_variant' as const, value },
});

const createSoldOutSizeVariant = (value: string) => ({
  name: value,
  stock: 0,
  option: { attribute: 'size_variant' as const, value },
});

/** Names of products and of their pictures. */
const PRODUCT_KINDS = [
  ['شامپو', 'shampoo'],
  ['صابون', 'soap'],
  ['کرم دست', 'hand-cream'],
  ['کرم صورت', 'face-cream'],
  ['لوسیون بدن', 'body-lotion'],
  ['روغن ماساژ', 'massage-oil'],
  ['ژل حمام', 'shower-gel'],
  ['تونر', 'toner'],
  ['ماسک مو', 'hair-mask'],
  ['ماسک صورت', 'face-mask'],
  ['بالم لب', 'lip-balm'],
  ['دمنوش', 'herbal-tea'],
  ['اسکراب بدن', 'body-scrub'],
  ['نمک حمام', 'bath-salt'],
  ['عطر بدن', 'perfume'],
  ['شمع معطر', 'candle'],
  ['کرم پا', 'foot-cream'],
  ['سرم مو', 'hair-serum'],
  ['دستمال مرطوب', 'wipes'],
];
const SCENTS = [
  ['بابونه', 'chamomile'],
  ['گل محمدی', 'rose'],
  ['آلوئه‌ورا', 'aloe-vera'],
  ['اسطوخودوس', 'lavender'],
  ['نعناع', 'mint'],
];

/** Creates 95 products, enough for several pages. All names and prices differ, so that sorting is unambiguous. */
const createScentedProducts = () =>
  Array.from({ length: PRODUCT_KINDS.length * SCENTS.length }, (_, index) => {
    // 37 and 95 have no common divisor, so the remainder takes each value from 0 to 94 once.
    // Prices run from 50,000 to 238,000 but not in list order: index 1 costs 124,000, index 2
    // costs 198,000. If the number of kinds or scents changes, 95 has to change with it.
    const price = 50_000 + ((index * 37) % 95) * 2_000;
    // The products 101 to 145 get brand 3 and the collection, the others brand 4 and no
    // collection.
    const isFeatured = index < 45;
    const [kindName, kindPicture] = PRODUCT_KINDS[index % PRODUCT_KINDS.length] ?? [];
    // The scent changes after each full round of the 19 kinds, so no pair occurs twice. Index 20
    // gives kind 1 and scent 1, which is `soap_rose`.
    const [scentName, scentPicture] = SCENTS[Math.floor(index / PRODUCT_KINDS.length)] ?? [];
    // At index 0, 3, 6 and so on, `fullPrice` is 10,000 above `price`, so these products have a
    // discount.
    return createProduct({
      number: 101 + index,
      name: `${kindName} ${scentName}`,
      pictureName: `${kindPicture}_${scentPicture}`,
      price,
      fullPrice: index % 3 ? price : price + 10_000,
      category: 20,
      brand: isFeatured ? 3 : 4,
      collections: isFeatured ? [toGlobalId('Collection', 5)] : [],
      variants: [{ stock: 25 }],
    });
  });

/**
 * The first four cover a stock of only 3, a sold-out first colour, sizes that are all sold out and
 * a limit of 2 per customer. `createOrders` looks up the numbers 11, 12 and 101 to 110, so these
 * have to stay.
 */
export const createProducts = (): Product[] => [
  createProduct({ number: 11, name: 'کیسه آب گرم', price: 40_000, variants: [{ stock: 3 }] }),
  createProduct({
    ...productWithAllFields,
    number: 12,
    name: 'لاک ناخن گیاهی',
    price: 85_000,
    fullPrice: 100_000,
    variants: [
      createColorVariant('قرمز', '#C62828', 0),
      createColorVariant('صورتی', '#F06292', 25),
      { ...createColorVariant('بنفش', '#7E57C2', 25), instalments: INSTALMENT_OFFER },
      createColorVariant('سفید', '#FFFFFF', 25),
      createColorVariant('مشکی', '#000000', 25),
    ],
  }),
  createProduct({
    number: 13,
    name: 'شورت قاعدگی',
    price: 120_000,
    variants: [createSoldOutSizeVariant('S'), createSoldOutSizeVariant('M'), createSoldOutSizeVariant('L')],
  }),
  createProduct({
    number: 14,
    name: 'کاپ قاعدگی',
    price: 200_000,
    variants: [{ stock: 25, maxPerCustomer: 2 }],
  }),
  ...createScentedProducts(),
];
