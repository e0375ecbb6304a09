/*
 * Wraps a `ProductRow` in the block frame and logs product presses and basket changes. The loading
 * and error states pass straight through to the row, which handles them.
 */
import { toEventParameters } from '@mirvela/layout/src/clickEvents';
import { DefaultBlock } from '@mirvela/layout/src/DefaultBlock';
import type { BlockProps } from '@mirvela/layout/src/types';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { ProductRow } from './ProductRow';

export function ProductCollectionBlock({
  items,
  isLoading,
  isError,
  refetch,
  ...block
}: BlockProps['productCollection']) {
  // Shared by both events, so that a press and a basket change can be traced to the same block.
  // Only the press adds the product's URL, and only the basket change adds the action.
  const blockParameters = { blockTitle: block.title, blockId: block.id, layout: block.layoutType };
  return (
    <DefaultBlock {...block}>
      <ProductRow
        {...{ isLoading, isError, refetch }}
        products={items}
        gap={16}
        onProductPress={({ id, link }) =>
          Analytics.logEvent(
            AnalyticsEvents.ECommerceSelectProductCollection,
            toEventParameters({ id, ...blockParameters, url: link?.url }),
          )
        }
        onBasketChange={({ id }, action) =>
          Analytics.logEvent(
            AnalyticsEvents.ECommerceCheckoutProductCollection,
            toEventParameters({ id, ...blockParameters, action }),
          )
        }
      />
    </DefaultBlock>
  );
}
