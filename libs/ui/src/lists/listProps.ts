import type { FlashListProps, ListRenderItemInfo, ViewToken } from '@shopify/flash-list';
import type { Ref } from 'react';

export type { ListRenderItemInfo, ViewToken };

type Place = {
  /** At the top of the screen, in its middle or at its bottom. */
  viewPosition?: 0 | 0.5 | 1;
  /** Added to the way there: less than 0 leaves room above the row. */
  viewOffset?: number;
  animated?: boolean;
};

export type ListHandle = {
  scrollToOffset: (place: { offset: number; animated?: boolean }) => void;
  scrollToEnd: (how?: { animated?: boolean }) => void;
  /** Also to a row that was never drawn. */
  scrollToIndex: (place: Place & { index: number }) => void;
  /** Goes nowhere when there is no such row. */
  scrollToKey: (place: Place & { key: string }) => void;
};

/** Phones take all of these, browsers those that `List.web.tsx` and `Rows.web.tsx` name. */
export type ListProps<Item> = FlashListProps<Item> & {
  ref?: Ref<ListHandle>;
  /**
   * Scrolls with the page around it, in browsers. On phones a list in a longer page is that page: what stands
   * above the rows goes into `ListHeaderComponent`, which does in browsers too.
   */
  useWindowScroll?: boolean;
};

export type Viewability<Item> = Pick<ListProps<Item>, 'onViewableItemsChanged' | 'viewabilityConfig'>;

/** For `maintainVisibleContentPosition`: opens at the newest row and follows new ones while she is there. */
export const STICK_TO_BOTTOM = { startRenderingFromBottom: true, autoscrollToBottomThreshold: 0.1 };
