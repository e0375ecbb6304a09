import type { NavigationBadge } from '@mirvela/data/src/frame/badges';
import type { AdBanner, AdBanners, HeaderBanner } from '@mirvela/data/src/frame/banners';
import { defineDomain, type Route, rawResponse } from '../../domain.ts';
import { keysToSnake } from '../../keyCase.ts';
import { fonts, PICTURE, pages, renderPage } from './pages.ts';

type Frame = {
  /** By the name of their screen, or `all`. */
  banners: Record<string, HeaderBanner>;
  badges: Record<string, NavigationBadge>;
  adBanners: AdBanners;
};

// A page in a frame without an origin gets its font only if everyone may have it.
const open = (content: string | Buffer, type: string): Route<Frame> => ({
  isPublic: true,
  handle: () => rawResponse(content, { 'content-type': type, 'access-control-allow-origin': '*' }),
});

/** "doctorDetail" is "doctor_detail" there, but "productPDP" has no words to part. */
const wireName = (name: string) =>
  name.replace(/(?<=[a-z])[A-Z](?=[a-z])/g, (letter) => `_${letter.toLowerCase()}`);

const toRecord = (entries: object) =>
  rawResponse(
    Object.fromEntries(Object.entries(entries).map(([name, value]) => [wireName(name), keysToSnake(value)])),
  );

const pageRoutes = Object.entries(pages).flatMap(([path, read]): [string, Route<Frame>][] => [
  [
    `GET ${path}`,
    {
      isPublic: true,
      handle: ({ params }) =>
        rawResponse(renderPage(read(params.id)), { 'content-type': 'text/html; charset=utf-8' }),
    },
  ],
  [`GET ${path.replace(/[^/]*$/, '')}picture.svg`, open(PICTURE, 'image/svg+xml')],
]);

const fontRoutes = Object.entries(fonts).map(([name, font]) => [
  `GET /fonts/${name}`,
  open(font, 'font/woff2'),
]);

const HOME_BANNER: AdBanner = {
  imageUrl: '/pictures/home-banner-1200x300.png',
  link: '/calendar',
  linkType: 'in-app',
};

const ARTICLES_BANNER: AdBanner = {
  imageUrl: '/pictures/articles-banner-1200x300.png',
  link: '/article-details/7',
  linkType: 'in-app',
};

/** What stands around the screens: banners, badges of the tabs, and pages that are shown inside. */
export const frame = defineDomain<Frame>({
  name: 'frame',
  seed: (seed) => ({
    banners: {},
    badges: {
      eCommerce: { type: 'textual', text: 'جدید', textColor: '#ffffff', backgroundColor: '#c62828' },
    },
    adBanners: seed === 'cycle' ? { home: HOME_BANNER, articles: ARTICLES_BANNER } : {},
  }),
  routes: {
    'GET v2/banner/': (_request, { banners }) => toRecord(banners),
    'GET v2/ad_banner/': (_request, { adBanners }) => adBanners,
    'GET v2/icon-badge/': { isPublic: true, handle: (_request, { badges }) => toRecord(badges) },
    ...Object.fromEntries([...pageRoutes, ...fontRoutes]),
  },
  controls: {
    /** Changes what the seed's own account sees: {banners, badges, adBanners}. */
    'POST frame'({ body }, state) {
      Object.assign(state, body);
      return {};
    },
  },
});
