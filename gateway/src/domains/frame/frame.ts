import type { NavigationBadge } from '@mirvela/data/src/frame/badges';
import type { AdBanner, AdBanners, HeaderBanner } from '@mirvela/data/src/frame/banners';
import { defineDomain, type Route, rawResponse } from '../../domain.ts';
import { keysToSnake } from '../../keyCase.ts';
import { fonts, PICTURE, pages, renderPage } from './pages.ts';

type FrameState = {
  /** Keys are screen names. The banner with the key `all` is for every screen. */
  banners: Record<string, HeaderBanner>;
  badges: Record<string, NavigationBadge>;
  adBanners: AdBanners;
};

// The app shows these pages in sandboxed iframes. Without this header, browsers don't load the pages' fonts there.
const createPublicFile = (content: string | Buffer, type: string): Route<FrameState> => ({
  isPublic: true,
  handle: () => rawResponse(content, { 'content-type': type, 'access-control-allow-origin': '*' }),
});

/** Converts "doctorDetail" to "doctor_detail". "productPDP" stays as it is, because the app expects this key. */
const toRecordKey = (name: string) =>
  name.replace(/(?<=[a-z])[A-Z](?=[a-z])/g, (letter) => `_${letter.toLowerCase()}`);

const createRecordResponse = (entries: object) =>
  rawResponse(
    Object.fromEntries(
      Object.entries(entries).map(([name, value]) => [toRecordKey(name), keysToSnake(value)]),
    ),
  );

const pageRoutes = Object.entries(pages).flatMap(([path, getContent]): [string, Route<FrameState>][] => [
  [
    `GET ${path}`,
    {
      isPublic: true,
      handle: ({ params }) =>
        rawResponse(renderPage(getContent(params.id)), { 'content-type': 'text/html; charset=utf-8' }),
    },
  ],
  [`GET ${path.replace(/[^/]*$/, '')}picture.svg`, createPublicFile(PICTURE, 'image/svg+xml')],
]);

const fontRoutes = Object.entries(fonts).map(([name, font]) => [
  `GET /fonts/${name}`,
  createPublicFile(font, 'font/woff2'),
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

/** Banners, badges of the tabs, and HTML pages that the app shows inside its screens. */
export const frame = defineDomain<FrameState>({
  name: 'frame',
  createState: (seed) => ({
    banners: {},
    badges: {
      eCommerce: { type: 'textual', text: 'جدید', textColor: '#ffffff', backgroundColor: '#c62828' },
    },
    adBanners: seed === 'cycle' ? { home: HOME_BANNER, articles: ARTICLES_BANNER } : {},
  }),
  routes: {
    'GET v2/banner/': (_request, { banners }) => createRecordResponse(banners),
    'GET v2/ad_banner/': (_request, { adBanners }) => adBanners,
    'GET v2/icon-badge/': { isPublic: true, handle: (_request, { badges }) => createRecordResponse(badges) },
    ...Object.fromEntries([...pageRoutes, ...fontRoutes]),
  },
  controls: {
    /** Changes the data of the test account. Body: {banners, badges, adBanners}. */
    'POST frame'({ body }, state) {
      Object.assign(state, body);
      return {};
    },
  },
});
