import type { LayoutType } from '@mirvela/data/src/layouts/enums';
import { useDeepLink } from '@mirvela/navigation';
import { Analytics, type EventName } from '@mirvela/telemetry';
import type { BlockBaseProps, ItemWithLink } from './types';

/**
 * Converts all values to strings. Leaves out missing values, otherwise they would be logged as "undefined" or "null".
 */
export const toEventParameters = (values: Record<string, unknown>) =>
  Object.fromEntries(
    Object.entries(values).flatMap(([name, value]) =>
      value === undefined || value === null ? [] : [[name, String(value)]],
    ),
  );

/** The click event for each page type. Clicks on other page types aren't logged. */
export type ClickEventNames = Partial<Record<LayoutType, EventName>>;

type BlockPosition = Pick<BlockBaseProps, 'layoutType' | 'index' | 'id'>;

/** Returns a function that opens the link of an item and logs the click. */
export function useOpenItem(
  { layoutType, index, id }: BlockPosition,
  events: ClickEventNames,
  extraEventParameters: object = {},
) {
  const { deepLink } = useDeepLink();
  return (item: Pick<ItemWithLink, 'id' | 'link'>, itemIndex: number) => {
    deepLink(item.link);
    const blockParameters = { blockIndex: index, blockId: id, ...extraEventParameters };
    Analytics.logEvent(
      events[layoutType],
      toEventParameters({ itemId: item.id, itemIndex, ...blockParameters, url: item.link.url }),
    );
  };
}
