import type { ProductCategory } from '@mirvela/data/src/shop/categories';
import { defineDomain, refuse } from '../../domain.ts';
import { type Category, categories, childrenOf } from './graphql/categories.ts';

const treeOf = ({ id, name }: Category): ProductCategory => ({
  id,
  name,
  children: childrenOf(id).map(treeOf),
});

/** What lies below a category of the shop. */
export const shopCategories = defineDomain({
  name: 'shopCategories',
  seed: () => undefined,
  routes: {
    'GET shop/v1/saleor/categories/:id/'({ params }) {
      const category = categories.find(({ id }) => id === params.id);
      return category ? treeOf(category) : refuse(404, 'این دسته‌بندی پیدا نشد.');
    },
  },
});
