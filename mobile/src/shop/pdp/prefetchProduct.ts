import { URLS } from '@mirvela/data/src/client/urls';
import { LayoutType } from '@mirvela/data/src/layouts/enums';
import { prefetchLayout } from '@mirvela/data/src/layouts/prefetchLayout';
import { prefetchPaths } from '@mirvela/data/src/query/prefetch';
import { prefetchGraphql } from '@mirvela/shop/src/graphql/requests';
import { getProductDetailsOperation } from '@mirvela/shop/src/products/products';
import { Image } from 'react-native';
import { getProductImageUrl } from './getProductImageUrl';

/** What a product's page waits for, and the picture that it begins with. */
export async function prefetchProduct(id: string) {
  const details = prefetchGraphql(getProductDetailsOperation(id));
  prefetchPaths([URLS.SHIPPING_METHOD_METADATA]);
  prefetchLayout(LayoutType.PDP, id);
  const { data } = await details;
  const [first] = data.data?.product?.media ?? [];
  if (first) await Image.prefetch(getProductImageUrl(first.url));
}
