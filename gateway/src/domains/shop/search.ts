import { randomUUID } from 'node:crypto';
import { LinkType } from '@mirvela/core/src/linkTarget';
import type { SearchBanners, SearchTermMatch } from '@mirvela/data/src/shop/search';
import { defineDomain, type GatewayRequest, paginate } from '../../domain.ts';
import type { Simulation } from '../../simulation.ts';
import { listProducts, type ShopProduct } from './graphql/server.ts';

/** The user's recent search texts, newest first. */
type SearchState = { recentSearches: string[] };

const MAX_RECENT_SEARCHES = 10;
const POPULAR_SEARCHES = ['کاپ قاعدگی', 'کرم دست', 'شامپو', 'ماسک مو', 'بابونه', 'دمنوش'];

const BANNERS: SearchBanners = {
  title: 'شاید این‌ها به کارتان بیاید',
  ratioMetadata: 1.5,
  rightImageUrl: '/pictures/search-right-600x400.png',
  rightLinkUrl: '/product-categories',
  rightLinkType: LinkType.InApp,
  leftImageUrl: '/pictures/search-left-600x400.png',
  leftLinkUrl: '/shop-saved/',
  leftLinkType: LinkType.InApp,
};

/** Some keyboards type Arabic forms of Persian letters, and many users omit zero-width non-joiners. Ignore both. */
const normalizePersianText = (text: string) =>
  text.replaceAll('ي', 'ی').replaceAll('ك', 'ک').replaceAll('\u200c', '').toLowerCase();

/** Finds products whose name and category name together contain every word of the query. */
function findProducts(products: ShopProduct[], query = '') {
  const words = normalizePersianText(query).split(/\s+/).filter(Boolean);
  return products.filter(({ name, category }) => {
    const text = normalizePersianText(`${name} ${category?.name}`);
    return words.every((word) => text.includes(word));
  });
}

async function searchProducts(request: GatewayRequest, state: SearchState, simulation: Simulation) {
  const { q = '', facet_filter: facet = '' } = request.query;
  const category = facet.slice(facet.indexOf(':') + 1);
  const matchingProducts = findProducts(await listProducts(simulation, request.accountId), q).filter(
    (product) => !facet || product.category?.name === category,
  );
  const text = q.trim();
  if (text && matchingProducts.length)
    state.recentSearches = [
      text,
      ...state.recentSearches.filter((recentSearch) => recentSearch !== text),
    ].slice(0, MAX_RECENT_SEARCHES);
  const results = matchingProducts.map((product, index) => ({ ...product, searchPosition: index + 1 }));
  return { queryId: randomUUID(), ...paginate(request, results) };
}

/** Searches products and stores the user's recent searches. */
export const shopSearch = defineDomain<SearchState>({
  name: 'shopSearch',
  createState: () => ({ recentSearches: [] }),
  routes: {
    'GET shop/v1/search/products/': searchProducts,
    async 'GET shop/v1/search/products/facets/'({ query: { q = '' }, accountId }, _state, simulation) {
      // A single letter matches nearly every product, so suggesting categories for it is useless.
      if (q.trim().length < 2) return {};
      const matchingProducts = findProducts(await listProducts(simulation, accountId), q);
      const names = new Set(matchingProducts.flatMap(({ category }) => category?.name ?? []));
      const facet: SearchTermMatch = { facetName: 'category', records: [...names].map((name) => ({ name })) };
      return { facet };
    },
    'GET shop/v1/search/user-recent-searches/': (_request, { recentSearches }) => ({
      recentSearchTerms: recentSearches,
    }),
    'GET shop/v1/search/popular-searches/': () => ({ popularSearchTerms: POPULAR_SEARCHES }),
    'GET shop/v1/search/banner/': () => BANNERS,
    'POST shop/v1/search/products/click/': () => ({}),
  },
});
