import type { LayoutType } from '@mirvela/data/src/layouts/enums';
import { useDeepLink } from '@mirvela/navigation';
import { Analytics, type EventName } from '@mirvela/telemetry';
import type { BlockBaseProps, LinkedItem } from './types';

/** Analytics gets every value as a text, and nothing for one that is missing. */
export const toEventParameters = (values: Record<string, unknown>) =>
  Object.fromEntries(
    Object.entries(values).flatMap(([name, value]) =>
      value === undefined || value === null ? [] : [[name, String(value)]],
    ),
  );

/** The event of a click on each kind of page. Pages that aren't named log nothing. */
export type ClickEvents = Partial<Record<LayoutType, EventName>>;

type Block = Pick<BlockBaseProps, 'layoutType' | 'index' | 'id'>;

/** Opens the link of an item, and then tells which one it was. */
export function useOpenItem({ layoutType, index, id }: Block, events: ClickEvents, more: object = {}) {
  const { deepLink } = useDeepLink();
  return (item: Pick<LinkedItem, 'id' | 'link'>, itemIndex: number) => {
    deepLink(item.link);
    const block = { blockIndex: index, blockId: id, ...more };
    Analytics.logEvent(
      events[layoutType],
      toEventParameters({ itemId: item.id, itemIndex, ...block, url: item.link.url }),
    );
  };
}
