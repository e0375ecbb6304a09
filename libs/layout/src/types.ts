import type { LinkTarget } from '@mirvela/core';
import type { LayoutType } from '@mirvela/data/src/layouts/enums';
import type { LayoutMetadata, LayoutSection } from '@mirvela/data/src/layouts/types';
import type { StyleProp, TextStyle } from 'react-native';

/** What every block receives. */
export type BlockBaseProps = {
  /** There are no rows yet. */
  isLoading: boolean;
  /** They could not be loaded. Stays while they are asked for again. */
  isError: boolean;
  refetch: {
    /** Asks for the rows again; with `force` also whatever else shows what stands at their address. */
    onPress: (force?: unknown) => Promise<unknown>;
    label: string;
  };
  /** Asks for the page's whole list of sections again. Not every page gives it. */
  invalidateLayout?: () => void;
  layoutType: LayoutType;
  /** The place on the page, from 0. */
  index: number;
  id: number;
  metadata?: LayoutMetadata;
};

export type BlockAction = {
  /** Without one the action doesn't show. */
  label?: string;
  onPress: () => void;
};

/** What the frame of a block shows above its content. */
export type HeadingProps = {
  title?: string;
  description?: string;
  action?: BlockAction;
  hasPaddingHorizontal?: boolean;
  titleStyle?: StyleProp<TextStyle>;
};

export type LinkedItem = { id: number; image: string; link: LinkTarget };
export type NamedItem = LinkedItem & { title: string };
export type FeatureItem = { id: number; title: string; description: string; image: string };

type Gross<Amount = { amount: number; currency: string }> = { gross: Amount };

/** A product as the shop's cards take it. */
export type ProductItem = {
  id: string;
  name: string;
  isOriginal: boolean;
  rating: number;
  thumbnail: { url: string };
  link: LinkTarget;
  brand: { name: string };
  pricing: {
    priceRangeUndiscounted: { start: Gross };
    discount: Gross;
    priceRange: { start: Gross };
  };
  // biome-ignore lint/suspicious/noExplicitAny: the shop knows its variants, which pass through here as they came
  variants: any[];
};

type FlashSale = Pick<
  LayoutSection,
  | 'time'
  | 'startDatetime'
  | 'startTitle'
  | 'startSubtitle'
  | 'activeTitle'
  | 'activeSubtitle'
  | 'endDatetime'
  | 'endTitle'
  | 'endSubtitle'
  | 'imageUrl'
  | 'smallBackgroundUrl'
  | 'largeBackgroundUrl'
>;

/** What each type of section gives its block besides the base. Lists are absent until the rows have come. */
type OwnProps = {
  carousel: HeadingProps & {
    /** Seconds for which a slide stands; with 0 it stays. */
    autoPlayTimer: number;
    items?: LinkedItem[];
  };
  category: HeadingProps & { items?: NamedItem[] };
  importantFeatures: HeadingProps & { items?: FeatureItem[] };
  largeImage: HeadingProps & { image: string; link: LinkTarget };
  bannerCollection: HeadingProps & { items?: NamedItem[] };
  productCollection: HeadingProps & { items?: ProductItem[] };
  shopCategory: Omit<HeadingProps, 'action'> & { viewMoreAction: BlockAction; items?: NamedItem[] };
  /** The rows as they came: the clinic and the shop know what stands in them. */
  'clinic-recommendation': HeadingProps & { items: unknown[] };
  'clinic-visit-feedback': Omit<HeadingProps, 'action'> & { buttonLabel?: string; data?: unknown };
  'shop-order-feedback': Omit<HeadingProps, 'action'> & { buttonLabel?: string; items?: unknown[] };
  flashSales: FlashSale & { products?: ProductItem[] };
};

/** The types of sections that have a block, in this version or a later one. */
export type SectionType = keyof OwnProps;
export type BlockProps = { [Type in SectionType]: BlockBaseProps & OwnProps[Type] };
