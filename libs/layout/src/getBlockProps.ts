import type { LayoutSection } from '@mirvela/data/src/layouts/types';
import { getLinkUrl } from '@mirvela/navigation';
import { toItemList } from './toItemList';
import type {
  BlockBaseProps,
  BlockProps,
  FeatureItem,
  ItemWithLink,
  ItemWithTitle,
  ProductItem,
  SectionType,
} from './types';

type SectionWithData = {
  section: LayoutSection;
  /** The response from the section's `fetchUrl`, from `getResponseItems`. Undefined until it has loaded. */
  data: unknown;
  /** Opens the section's `showMoreUrl`, which belongs to the heading. */
  openHeadingLink: () => void;
  /** Opens the section's `viewMoreUrl`, which belongs to the last cell of a long list. */
  openLastCellLink: () => void;
};

type SectionProps<Type extends SectionType> = Omit<BlockProps[Type], keyof BlockBaseProps> &
  Partial<BlockBaseProps>;

// biome-ignore lint/suspicious/noExplicitAny: rows come from the server and have no reliable type
type ServerItem = any;

const toLink = ({ linkUrl, linkType }: ServerItem) => ({ url: linkUrl, type: linkType });

const toItemWithLink = (row: ServerItem): ItemWithLink => ({
  id: row.id,
  image: row.image,
  link: toLink(row),
});
const toItemWithTitle = (row: ServerItem): ItemWithTitle => ({ ...toItemWithLink(row), title: row.title });

const toFeatureItem = ({ id, title, description, image }: ServerItem): FeatureItem => ({
  id,
  title,
  description,
  image,
});

const toGrossPrice = (amount: number) => ({ gross: { amount, currency: 'IRR' } });

const toProductItem = (row: ServerItem): ProductItem => ({
  id: String(row.id),
  name: row.title,
  isOriginal: row.isOriginal,
  rating: row.rating,
  thumbnail: { url: row.image },
  link: toLink(row),
  brand: { name: row.brandName },
  pricing: {
    priceRangeUndiscounted: { start: toGrossPrice(row.undiscountedPrice) },
    discount: toGrossPrice(row.discount),
    priceRange: { start: toGrossPrice(row.price) },
  },
  variants: row.variants,
});

const getHeadingProps = ({ title, description }: LayoutSection) => ({
  title,
  description,
  hasPaddingHorizontal: true,
});

/** The link of the heading, which a `largeImage` section also has on its picture. An empty URL means "no link". */
const getHeadingLink = ({ showMoreUrl, showMoreUrlType: type }: LayoutSection) => ({
  url: showMoreUrl || undefined,
  type,
});

const getHeadingWithActionProps = ({ section, openHeadingLink }: SectionWithData) => ({
  ...getHeadingProps(section),
  action: {
    label: section.showMoreUrlLabel,
    onPress: openHeadingLink,
    href: getLinkUrl(getHeadingLink(section)),
  },
});

const toSeconds = (milliseconds: unknown) => (typeof milliseconds === 'number' ? milliseconds / 1000 : 0);

/** For each section type: creates the props that only its block has, or that differ from the base props. */
const sectionPropsCreators: { [Type in SectionType]: (input: SectionWithData) => SectionProps<Type> } = {
  carousel: (input) => ({
    ...getHeadingWithActionProps(input),
    autoPlayTimer: toSeconds(input.section.carouselTimer),
    items: toItemList(input.data)?.map(toItemWithLink),
  }),
  category: (input) => ({
    ...getHeadingWithActionProps(input),
    items: toItemList(input.data)?.map(toItemWithTitle),
  }),
  importantFeatures: (input) => ({
    ...getHeadingWithActionProps(input),
    items: toItemList(input.data)?.map(toFeatureItem),
  }),
  largeImage: (input) => ({
    ...getHeadingWithActionProps(input),
    image: input.section.fetchUrl,
    link: getHeadingLink(input.section),
    // The section contains the image URL itself, so there is nothing to load.
    isLoading: false,
    isError: false,
  }),
  bannerCollection: (input) => ({
    ...getHeadingWithActionProps(input),
    items: toItemList(input.data)?.map(toItemWithTitle),
  }),
  productCollection: (input) => ({
    ...getHeadingWithActionProps(input),
    items: toItemList(input.data)?.map(toProductItem),
  }),
  shopCategory: ({ section, data, openLastCellLink }) => ({
    ...getHeadingProps(section),
    viewMoreAction: {
      label: section.viewMoreUrlLabel,
      onPress: openLastCellLink,
      href: getLinkUrl({ type: section.viewMoreUrlType, url: section.viewMoreUrl }),
    },
    items: toItemList(data)?.map(toItemWithTitle),
  }),
  'clinic-recommendation': (input) => ({
    ...getHeadingWithActionProps(input),
    items: toItemList(input.data) ?? [],
  }),
  'clinic-visit-feedback': ({ section, data }) => ({
    ...getHeadingProps(section),
    buttonLabel: section.showMoreUrlLabel,
    data,
  }),
  'shop-order-feedback': ({ section, data }) => ({
    title: section.title,
    description: section.description,
    buttonLabel: section.showMoreUrlLabel,
    items: toItemList(data),
  }),
  flashSales: ({ section, data }) => ({
    ...getSaleFields(section),
    products: toItemList(data)?.map(toProductItem),
  }),
};

const SALE_FIELDS = [
  'time',
  'startDatetime',
  'startTitle',
  'startSubtitle',
  'activeTitle',
  'activeSubtitle',
  'endDatetime',
  'endTitle',
  'endSubtitle',
  'imageUrl',
  'smallBackgroundUrl',
  'largeBackgroundUrl',
] as const;

const getSaleFields = (section: LayoutSection) =>
  Object.fromEntries(SALE_FIELDS.filter((name) => name in section).map((name) => [name, section[name]]));

type BlockPropsSource = SectionWithData & {
  commonBlockProps: BlockBaseProps;
  /** Props from the page. All other props override them. */
  defaultProps?: object;
};

/** Creates all props for the block component of a section. */
export const getBlockProps = ({ defaultProps, commonBlockProps, ...input }: BlockPropsSource) => ({
  ...defaultProps,
  ...commonBlockProps,
  ...sectionPropsCreators[input.section.sectionType as SectionType](input),
});
