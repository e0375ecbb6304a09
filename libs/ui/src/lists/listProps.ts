import type { FlashListProps, ListRenderItemInfo, ViewToken } from '@shopify/flash-list';
import type { Ref } from 'react';

export type { ListRenderItemInfo, ViewToken };

export type ListHandle = {
  scrollToOffset: (place: { offset: number; animated?: boolean }) => void;
  scrollToEnd: (how?: { animated?: boolean }) => void;
};

/** Phones take all of these, the web those that `List.web.tsx` names. */
export type ListProps<Item> = FlashListProps<Item> & {
  ref?: Ref<ListHandle>;
  /** How high a row is before it has been measured. */
  estimatedItemSize?: number;
  /** Scrolls with the page around it. */
  useWindowScroll?: boolean;
  /** Rows of the first drawing. */
  initialItemCount?: number;
};

export type Viewability<Item> = Pick<ListProps<Item>, 'onViewableItemsChanged' | 'viewabilityConfig'>;
