import { URLS } from '@mirvela/data/src/client/urls';
import { prefetchLayout } from '@mirvela/data/src/layouts/ahead';
import { LayoutType } from '@mirvela/data/src/layouts/enums';
import { prefetch } from '@mirvela/data/src/query/prefetch';
import { readAhead } from '@mirvela/shop/src/graphql/call';
import { detailsOf } from '@mirvela/shop/src/products/products';
import { Image } from 'react-native';
import { pictureOf } from './pictures';

/** What a product's page waits for, and the picture that it begins with. */
export async function readProductAhead(id: string) {
  const details = readAhead(detailsOf(id));
  prefetch([URLS.SHIPPING_METHOD_METADATA]);
  prefetchLayout(LayoutType.PDP, id);
  const { data } = await details;
  const [first] = data.data?.product?.media ?? [];
  if (first) await Image.prefetch(pictureOf(first.url));
}
