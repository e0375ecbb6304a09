import { PAGES, type PageName } from '@mirvela/navigation';

const { HOME, E_COMMERCE, TELEHEALTH, COMMUNITY, ARTICLES } = PAGES.MAIN_TAB.STACK;
const getScreenNames = (pages: { COMPONENT: PageName }[]): string[] =>
  pages.map(({ COMPONENT }) => COMPONENT);

const CLINIC_CHAT_SCREENS = getScreenNames([
  TELEHEALTH,
  PAGES.MY_RESERVATIONS,
  PAGES.DOCTORS,
  PAGES.DOCTOR_CATEGORIES,
  PAGES.CLINIC_CHECKOUT,
  PAGES.AFTER_BANK,
  PAGES.CHAT,
]);

const MARGIN_ABOVE_TAB_BAR = 90;
const DEFAULT_MARGIN = 30;

const SUPPORT_BUTTON_MARGINS: Record<string, number> = {
  ...Object.fromEntries(
    getScreenNames([HOME, E_COMMERCE, TELEHEALTH, COMMUNITY, ARTICLES]).map((name) => [
      name,
      MARGIN_ABOVE_TAB_BAR,
    ]),
  ),
  [PAGES.DOCTOR_DETAIL.COMPONENT]: 140,
  [PAGES.MY_RESERVATIONS.COMPONENT]: DEFAULT_MARGIN,
  [PAGES.DOCTOR_CATEGORIES.COMPONENT]: DEFAULT_MARGIN,
  [PAGES.DOCTORS.COMPONENT]: DEFAULT_MARGIN,
};

/** Whether a screen needs the WebSocket of the clinic's chat. It is closed on all other screens. */
export const needsClinicChatConnection = (screen = '') => CLINIC_CHAT_SCREENS.includes(screen);

export const showsSupportButton = (screen = '') => screen in SUPPORT_BUTTON_MARGINS;

/** Returns the distance of the support button from the bottom of the screen, in pixels. */
export const getSupportButtonMargin = (screen = '') => SUPPORT_BUTTON_MARGINS[screen] ?? DEFAULT_MARGIN;
