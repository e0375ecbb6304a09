import type { LayoutSection } from '@mirvela/data/src/layouts/types';
import { toRows } from './toRows';
import type {
  BlockBaseProps,
  BlockProps,
  FeatureItem,
  LinkedItem,
  NamedItem,
  ProductItem,
  SectionType,
} from './types';

type Given = {
  section: LayoutSection;
  /** What its address answered, unwrapped; nothing until then. */
  data: unknown;
  onShowMore: () => void;
  onViewMore: () => void;
};

type OwnProps<Type extends SectionType> = Omit<BlockProps[Type], keyof BlockBaseProps> &
  Partial<BlockBaseProps>;

// biome-ignore lint/suspicious/noExplicitAny: rows come from outside and are read field by field
type Row = any;

const linkOf = ({ linkUrl, linkType }: Row) => ({ url: linkUrl, type: linkType });

const linked = (row: Row): LinkedItem => ({ id: row.id, image: row.image, link: linkOf(row) });
const named = (row: Row): NamedItem => ({ ...linked(row), title: row.title });

const feature = ({ id, title, description, image }: Row): FeatureItem => ({ id, title, description, image });

const price = (amount: number) => ({ gross: { amount, currency: 'IRR' } });

const product = (row: Row): ProductItem => ({
  id: String(row.id),
  name: row.title,
  isOriginal: row.isOriginal,
  rating: row.rating,
  thumbnail: { url: row.image },
  link: linkOf(row),
  brand: { name: row.brandName },
  pricing: {
    priceRangeUndiscounted: { start: price(row.undiscountedPrice) },
    discount: price(row.discount),
    priceRange: { start: price(row.price) },
  },
  variants: row.variants,
});

const heading = ({ title, description }: LayoutSection) => ({
  title,
  description,
  hasPaddingHorizontal: true,
});

const headingWithAction = ({ section, onShowMore }: Given) => ({
  ...heading(section),
  action: { label: section.showMoreUrlLabel, onPress: onShowMore },
});

const secondsOf = (milliseconds: unknown) => (typeof milliseconds === 'number' ? milliseconds / 1000 : 0);

/** What each type of section gives its block besides what every block receives. */
const ownProps: { [Type in SectionType]: (given: Given) => OwnProps<Type> } = {
  carousel: (given) => ({
    ...headingWithAction(given),
    autoPlayTimer: secondsOf(given.section.carouselTimer),
    items: toRows(given.data)?.map(linked),
  }),
  category: (given) => ({ ...headingWithAction(given), items: toRows(given.data)?.map(named) }),
  importantFeatures: (given) => ({ ...headingWithAction(given), items: toRows(given.data)?.map(feature) }),
  largeImage: (given) => ({
    ...headingWithAction(given),
    image: given.section.fetchUrl,
    link: { url: given.section.showMoreUrl, type: given.section.showMoreUrlType },
    // It has no rows to wait for.
    isLoading: false,
    isError: false,
  }),
  bannerCollection: (given) => ({ ...headingWithAction(given), items: toRows(given.data)?.map(named) }),
  productCollection: (given) => ({ ...headingWithAction(given), items: toRows(given.data)?.map(product) }),
  shopCategory: ({ section, data, onViewMore }) => ({
    ...heading(section),
    viewMoreAction: { label: section.viewMoreUrlLabel, onPress: onViewMore },
    items: toRows(data)?.map(named),
  }),
  'clinic-recommendation': (given) => ({ ...headingWithAction(given), items: toRows(given.data) ?? [] }),
  'clinic-visit-feedback': ({ section, data }) => ({
    ...heading(section),
    buttonLabel: section.showMoreUrlLabel,
    data,
  }),
  'shop-order-feedback': ({ section, data }) => ({
    title: section.title,
    description: section.description,
    buttonLabel: section.showMoreUrlLabel,
    items: toRows(data),
  }),
  flashSales: ({ section, data }) => ({ ...saleOf(section), products: toRows(data)?.map(product) }),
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

const saleOf = (section: LayoutSection) =>
  Object.fromEntries(SALE_FIELDS.filter((name) => name in section).map((name) => [name, section[name]]));

type Whole = Given & {
  base: BlockBaseProps;
  /** Lie beneath all that the section itself says. */
  defaults?: object;
};

/** All that the block of a section receives. */
export const getBlockProps = ({ defaults, base, ...given }: Whole) => ({
  ...defaults,
  ...base,
  ...ownProps[given.section.sectionType as SectionType](given),
});
