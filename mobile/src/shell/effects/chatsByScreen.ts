import { PAGES, type PageName } from '@mirvela/navigation';

const { HOME, E_COMMERCE, TELEHEALTH, COMMUNITY, ARTICLES } = PAGES.MAIN_TAB.STACK;
const names = (pages: { COMPONENT: PageName }[]): string[] => pages.map(({ COMPONENT }) => COMPONENT);

const CHAT_SCREENS = names([
  TELEHEALTH,
  PAGES.MY_RESERVATIONS,
  PAGES.DOCTORS,
  PAGES.DOCTOR_CATEGORIES,
  PAGES.CLINIC_CHECKOUT,
  PAGES.AFTER_BANK,
  PAGES.CHAT,
]);

const ABOVE_TABS = 90;
const ABOVE_EDGE = 30;

const SUPPORT_MARGINS: Record<string, number> = {
  ...Object.fromEntries(
    names([HOME, E_COMMERCE, TELEHEALTH, COMMUNITY, ARTICLES]).map((name) => [name, ABOVE_TABS]),
  ),
  [PAGES.DOCTOR_DETAIL.COMPONENT]: 140,
  [PAGES.MY_RESERVATIONS.COMPONENT]: ABOVE_EDGE,
  [PAGES.DOCTOR_CATEGORIES.COMPONENT]: ABOVE_EDGE,
  [PAGES.DOCTORS.COMPONENT]: ABOVE_EDGE,
};

/** The event stream of the chat stays open only while one of these is on top. */
export const needsChatConnection = (screen = '') => CHAT_SCREENS.includes(screen);

export const showsSupportButton = (screen = '') => screen in SUPPORT_MARGINS;

/** How far the support button stands above the lower edge. */
export const getSupportButtonMargin = (screen = '') => SUPPORT_MARGINS[screen] ?? ABOVE_EDGE;
