import type { NavigationBadge } from '@mirvela/data/src/frame/badges';
import type { AdBanner, AdBanners, HeaderBanner } from '@mirvela/data/src/frame/banners';
import { defineDomain, type Route, unconvertedResponse } from '../../domain.ts';
import { keysToSnakeCase } from '../../keyCase.ts';
import { composePicture } from '../../pictures/composePicture.ts';
import { fonts, pages, renderPage } from './pages.ts';

type BannersAndBadges = {
  /** Keys are screen names. The banner with the key `all` is for every screen. */
  banners: Record<string, HeaderBanner>;
  badges: Record<string, NavigationBadge>;
  adBanners: AdBanners;
};

// The app shows these pages in sandboxed iframes. Without this header, browsers don't load the pages' fonts there.
const createPublicFileRoute = (
  getFile: (id?: string) => string | Buffer,
  type: string,
): Route<BannersAndBadges> => ({
  isPublic: true,
  handle: ({ params }) =>
    unconvertedResponse(getFile(params.id), { 'content-type': type, 'access-control-allow-origin': '*' }),
});

/** Converts "doctorDetail" to "doctor_detail". "productPDP" stays as it is, because the app expects this key. */
const toSnakeCaseKey = (key: string) =>
  key.replace(/(?<=[a-z])[A-Z](?=[a-z])/g, (letter) => `_${letter.toLowerCase()}`);

const createSnakeCaseResponse = (entries: object) =>
  unconvertedResponse(
    Object.fromEntries(
      Object.entries(entries).map(([name, value]) => [toSnakeCaseKey(name), keysToSnakeCase(value)]),
    ),
  );

const pageRoutes = Object.entries(pages).flatMap(
  ([path, getContent]): [string, Route<BannersAndBadges>][] => [
    [
      `GET ${path}`,
      {
        isPublic: true,
        handle: ({ params }) =>
          unconvertedResponse(renderPage(getContent(params.id)), {
            'content-type': 'text/html; charset=utf-8',
          }),
      },
    ],
    [
      `GET ${path.replace(/[^/]*$/, '')}picture.svg`,
      createPublicFileRoute((id) => composePicture(getContent(id).pictureName, 640, 360), 'image/svg+xml'),
    ],
  ],
);

const fontRoutes = Object.entries(fonts).map(([name, font]) => [
  `GET /fonts/${name}`,
  createPublicFileRoute(() => font, 'font/woff2'),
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
export const bannersAndPages = defineDomain<BannersAndBadges>({
  name: 'frame',
  createState: (seed) => ({
    banners: {},
    badges: {
      eCommerce: { type: 'textual', text: 'جدید', textColor: '#ffffff', backgroundColor: '#c62828' },
    },
    adBanners: seed === 'cycle' ? { home: HOME_BANNER, articles: ARTICLES_BANNER } : {},
  }),
  routes: {
    'GET v2/banner/': (_request, { banners }) => createSnakeCaseResponse(banners),
    'GET v2/ad_banner/': (_request, { adBanners }) => adBanners,
    'GET v2/icon-badge/': {
      isPublic: true,
      handle: (_request, { badges }) => createSnakeCaseResponse(badges),
    },
    ...Object.fromEntries([...pageRoutes, ...fontRoutes]),
  },
  testControls: {
    /** Changes the data of the test account. Body: {banners, badges, adBanners}. */
    'POST frame'({ body }, state) {
      Object.assign(state, body);
      return {};
    },
  },
});
