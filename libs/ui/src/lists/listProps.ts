import type { FlashListProps, ListRenderItemInfo, ViewToken } from '@shopify/flash-list';
import type { Ref } from 'react';

export type { ListRenderItemInfo, ViewToken };

type ScrollToRowOptions = {
  /** Where the row ends up on the screen: 0 at the top, 0.5 in the middle, 1 at the bottom. */
  viewPosition?: 0 | 0.5 | 1;
  /** Pixels to scroll beyond the row. A negative value leaves space above it. */
  viewOffset?: number;
  animated?: boolean;
};

export type ListHandle = {
  scrollToOffset: (options: { offset: number; animated?: boolean }) => void;
  scrollToEnd: (options?: { animated?: boolean }) => void;
  /** Also works for rows that haven't been rendered yet. */
  scrollToIndex: (options: ScrollToRowOptions & { index: number }) => void;
  /** Does nothing if no row has this key. */
  scrollToKey: (options: ScrollToRowOptions & { key: string }) => void;
};

/** Browsers support only the props that `List.web.tsx` and `Rows.web.tsx` read. The others are ignored there. */
export type ListProps<Item> = FlashListProps<Item> & {
  ref?: Ref<ListHandle>;
  /**
   * The list scrolls with the page around it. This works only in browsers. For phones, pass the content above the rows
   * as `ListHeaderComponent` instead, which works on all platforms.
   */
  useWindowScroll?: boolean;
};

export type ViewabilityProps<Item> = Pick<ListProps<Item>, 'onViewableItemsChanged' | 'viewabilityConfig'>;

/**
 * For `maintainVisibleContentPosition`: the list opens at its last row. It scrolls to new rows only if the user is near
 * the end. Users who read older rows stay where they are.
 */
export const STICK_TO_BOTTOM = { startRenderingFromBottom: true, autoscrollToBottomThreshold: 0.1 };
