import type { LinkTarget } from '@mirvela/core';
import type { LayoutType } from '@mirvela/data/src/layouts/enums';
import type { LayoutSection, SectionSettings } from '@mirvela/data/src/layouts/types';
import type { StyleProp, TextStyle } from 'react-native';

/** Props of every block component. */
export type BlockBaseProps = {
  /** The first request is still running. */
  isLoading: boolean;
  /** The items couldn't be loaded. Stays `true` during a retry, so that the retry button doesn't disappear. */
  isError: boolean;
  /** The props of the retry button. Despite its name, this is not a function. */
  refetch: {
    /**
     * Refetches the items. With any truthy argument, such as a press event, all other queries with the same URL are
     * refetched as well. The retry button shows a spinner until a returned promise settles.
     */
    onPress: (refetchesAllWithSameUrl?: unknown) => unknown;
    label: string;
  };
  /** Refetches the page's list of sections. Some pages don't provide it. */
  invalidateLayout?: () => void;
  layoutType: LayoutType;
  /** The position of the block on the page. The first block has 0. */
  index: number;
  id: number;
  /** The settings of the section that the block shows. */
  metadata?: SectionSettings;
};

export type BlockAction = {
  /** Without a label, the action isn't shown. */
  label?: string;
  onPress: () => void;
  /** The URL of what `onPress` opens, so that users can open it in a new tab. */
  href?: string;
};

/** The props of the heading that `DefaultBlock` shows above a block's content. */
export type HeadingProps = {
  title?: string;
  description?: string;
  action?: BlockAction;
  hasPaddingHorizontal?: boolean;
  titleStyle?: StyleProp<TextStyle>;
};

export type ItemWithLink = { id: number; image: string; link: LinkTarget };
export type ItemWithTitle = ItemWithLink & { title: string };
export type FeatureItem = { id: number; title: string; description: string; image: string };

type GrossPrice = { gross: { amount: number; currency: string } };

/** A product in the format that the shop's product cards expect. */
export type ProductItem = {
  id: string;
  name: string;
  isOriginal: boolean;
  rating: number;
  thumbnail: { url: string };
  /** Without a link, the product's page opens. */
  link?: LinkTarget;
  brand: { name: string };
  pricing: {
    priceRangeUndiscounted: { start: GrossPrice };
    discount: GrossPrice;
    priceRange: { start: GrossPrice };
  };
  // biome-ignore lint/suspicious/noExplicitAny: variants are passed unchanged to the shop, which defines their type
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

/** The props that only the block of one section type has. Lists are `undefined` until the items have loaded. */
type SectionPropsByType = {
  carousel: HeadingProps & {
    /** How many seconds each slide is shown. With 0, the slides don't change automatically. */
    autoPlayTimer: number;
    items?: ItemWithLink[];
  };
  category: HeadingProps & { items?: ItemWithTitle[] };
  importantFeatures: HeadingProps & { items?: FeatureItem[] };
  largeImage: HeadingProps & { image: string; link: LinkTarget };
  bannerCollection: HeadingProps & { items?: ItemWithTitle[] };
  productCollection: HeadingProps & { items?: ProductItem[] };
  shopCategory: Omit<HeadingProps, 'action'> & { viewMoreAction: BlockAction; items?: ItemWithTitle[] };
  /** The items are unchanged data from the server. The clinic and the shop define their types. */
  'clinic-recommendation': HeadingProps & { items: unknown[] };
  'clinic-visit-feedback': Omit<HeadingProps, 'action'> & { buttonLabel?: string; data?: unknown };
  'shop-order-feedback': Omit<HeadingProps, 'action'> & { buttonLabel?: string; items?: unknown[] };
  flashSales: FlashSale & { products?: ProductItem[] };
};

/** All section types that a block component can be registered for. */
export type SectionType = keyof SectionPropsByType;
export type BlockProps = { [Type in SectionType]: BlockBaseProps & SectionPropsByType[Type] };
