import { randomUUID } from 'node:crypto';
import { LinkType } from '@mirvela/core/src/linkTarget';
import type { SearchBanners, SearchFacet } from '@mirvela/data/src/shop/search';
import { defineDomain, type GatewayRequest, paginate } from '../../domain.ts';
import type { World } from '../../world.ts';
import { listProducts, type ShopProduct } from './graphql/server.ts';

/** What she has looked for, the newest first. */
type State = { recent: string[] };

const MOST_RECENT = 10;
const POPULAR = ['کاپ قاعدگی', 'کرم دست', 'شامپو', 'ماسک مو', 'بابونه', 'دمنوش'];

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

/** Keyboards write some letters in the Arabic way, and not everyone types joiners. */
const plainLetters = (text: string) =>
  text.replaceAll('ي', 'ی').replaceAll('ك', 'ک').replaceAll('\u200c', '').toLowerCase();

/** Products that hold every word in their own name or in that of their category. */
function find(products: ShopProduct[], query = '') {
  const words = plainLetters(query).split(/\s+/).filter(Boolean);
  return products.filter(({ name, category }) => {
    const text = plainLetters(`${name} ${category?.name}`);
    return words.every((word) => text.includes(word));
  });
}

async function search(request: GatewayRequest, state: State, world: World) {
  const { q = '', facet_filter: facet = '' } = request.query;
  const category = facet.slice(facet.indexOf(':') + 1);
  const found = find(await listProducts(world, request.account), q).filter(
    (product) => !facet || product.category?.name === category,
  );
  const text = q.trim();
  if (text && found.length)
    state.recent = [text, ...state.recent.filter((other) => other !== text)].slice(0, MOST_RECENT);
  const results = found.map((product, index) => ({ ...product, searchPosition: index + 1 }));
  return { queryId: randomUUID(), ...paginate(request, results) };
}

/** Finds products for the app, and remembers what was looked for. */
export const shopSearch = defineDomain<State>({
  name: 'shopSearch',
  seed: () => ({ recent: [] }),
  routes: {
    'GET shop/v1/search/products/': search,
    async 'GET shop/v1/search/products/facets/'({ query: { q = '' }, account }, _state, world) {
      // A single letter occurs everywhere.
      if (q.trim().length < 2) return {};
      const found = find(await listProducts(world, account), q);
      const names = new Set(found.flatMap(({ category }) => category?.name ?? []));
      const facet: SearchFacet = { facetName: 'category', records: [...names].map((name) => ({ name })) };
      return { facet };
    },
    'GET shop/v1/search/user-recent-searches/': (_request, { recent }) => ({ recentSearchTerms: recent }),
    'GET shop/v1/search/popular-searches/': () => ({ popularSearchTerms: POPULAR }),
    'GET shop/v1/search/banner/': () => BANNERS,
    'POST shop/v1/search/products/click/': () => ({}),
  },
});
