import { URLS } from '@mirvela/data/src/client/urls';
import { LayoutType } from '@mirvela/data/src/layouts/enums';
import { prefetchLayout } from '@mirvela/data/src/layouts/prefetchLayout';
import { prefetchPaths } from '@mirvela/data/src/query/prefetch';
import { prefetchGraphql } from '@mirvela/shop/src/graphql/requests';
import { getProductDetailsOperation } from '@mirvela/shop/src/products/products';
import { Image } from 'react-native';
import { getProductImageUrl } from './getProductImageUrl';

/** Loads the data and the first picture of a product's page while the code of the page is still loading. */
export async function prefetchProduct(id: string) {
  const detailsRequest = prefetchGraphql(getProductDetailsOperation(id));
  prefetchPaths([URLS.SHIPPING_METHOD_METADATA]);
  prefetchLayout(LayoutType.PDP, id);
  const { data: response } = await detailsRequest;
  const [firstPicture] = response.data?.product?.media ?? [];
  if (firstPicture) await Image.prefetch(getProductImageUrl(firstPicture.url));
}
