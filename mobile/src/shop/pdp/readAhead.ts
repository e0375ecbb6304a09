import { URLS } from '@mirvela/data/src/client/urls';
import { prefetchLayout } from '@mirvela/data/src/layouts/ahead';
import { LayoutType } from '@mirvela/data/src/layouts/enums';
import { prefetch } from '@mirvela/data/src/query/prefetch';
import { readAhead } from '@mirvela/shop/src/graphql/call';
import { detailsOf } from '@mirvela/shop/src/products/products';

/** What a product's page waits for. */
export function readProductAhead(id: string) {
  readAhead(detailsOf(id)).catch(() => undefined);
  prefetch([URLS.SHIPPING_METHOD_METADATA]);
  prefetchLayout(LayoutType.PDP, id);
}
