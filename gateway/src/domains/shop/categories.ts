/*
 * Serves one category of the shop as a nested tree, or a 404 if its id is unknown.
 */
import type { ProductCategory } from '@mirvela/data/src/shop/categories';
import { defineDomain, errorResponse } from '../../domain.ts';
import { type Category, categories, getSubcategories } from './graphql/categories.ts';

/**
 * Calls itself for each subcategory and stops where there are none, which gives `children: []`.
 * The category data must therefore contain no cycles.
 */
const toCategoryTree = ({ id, name }: Category): ProductCategory => ({
  id,
  name,
  children: getSubcategories(id).map(toCategoryTree),
});

/** Returns a category of the shop with all its descendants. */
export const shopCategories = defineDomain({
  name: 'shopCategories',
  createState: () => undefined,
  routes: {
    'GET shop/v1/saleor/categories/:id/'({ params }) {
      const category = categories.find(({ id }) => id === params.id);
      return category ? toCategoryTree(category) : errorResponse(404, 'این دسته‌بندی پیدا نشد.');
    },
  },
});
