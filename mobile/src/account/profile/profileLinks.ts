/*
 * Declares the links of the profile in three lists, where each row pairs a translation key and an
 * icon with the action that opens its page. The lists are plain data: `open` runs only when it is
 * called, and `hiddenByFlag` is merely recorded, so the code that renders a list has to compare it
 * with the flags that are set. `as const satisfies` checks each row against the options type, but
 * keeps the literal keys for `ProfileLink`.
 */
import { FeatureFlagType } from '@mirvela/data/src/account/enums';
import { goTo, PAGES } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';

const { HideECommerce, HideTelehealth, HideWallet } = FeatureFlagType;

type ProfileLinkOptions = {
  /** A translation key in `SCREENS.PROFILE`. */
  titleKey: string;
  icon: string;
  open: () => void;
  /** The link is hidden while this feature flag is set. */
  hiddenByFlag?: FeatureFlagType;
};

export const PERSONAL_LINKS = [
  { titleKey: 'ANALYSIS', icon: 'AnalysisBorder', open: () => goTo(PAGES.ANALYSIS.COMPONENT) },
  {
    titleKey: 'PARTNER',
    icon: 'Partner',
    open() {
      Analytics.logEvent(AnalyticsEvents.PartnerEnterPage);
      goTo(PAGES.PARTNER.COMPONENT);
    },
  },
  {
    titleKey: 'WISH_LIST',
    icon: 'Heart',
    // The wish list and the wait list open the same page. Only `type` tells them apart.
    open: () => goTo(PAGES.E_COMMERCE_SAVED.COMPONENT, { type: 'WishList' }),
    hiddenByFlag: HideECommerce,
  },
  {
    titleKey: 'WAIT_LIST',
    icon: 'RemindMe',
    open: () => goTo(PAGES.E_COMMERCE_SAVED.COMPONENT, { type: 'RemindMe' }),
    hiddenByFlag: HideECommerce,
  },
  { titleKey: 'PREGNANCY', icon: 'Pregnant', open: () => goTo(PAGES.PREGNANCY.COMPONENT) },
] as const satisfies ProfileLinkOptions[];

export const PURCHASE_LINKS = [
  {
    titleKey: 'MY_ORDERS',
    icon: 'Delivery2',
    open: () => goTo(PAGES.MY_ORDERS.COMPONENT),
    hiddenByFlag: HideECommerce,
  },
  {
    titleKey: 'MY_RESERVATIONS',
    icon: 'Comment',
    open: () => goTo(PAGES.MY_RESERVATIONS.COMPONENT),
    hiddenByFlag: HideTelehealth,
  },
  {
    titleKey: 'TRANSACTIONS',
    icon: 'WalletOutlined',
    open() {
      Analytics.logEvent(AnalyticsEvents.TeleHealthGoToTransactions);
      goTo(PAGES.TRANSACTIONS.COMPONENT);
    },
    hiddenByFlag: HideWallet,
  },
  {
    titleKey: 'MY_ADDRESSES',
    icon: 'Location',
    open: () => goTo(PAGES.MY_ADDRESSES.COMPONENT),
    hiddenByFlag: HideECommerce,
  },
] as const satisfies ProfileLinkOptions[];

export const HELP_LINKS = [
  { titleKey: 'FAQ', icon: 'Feedback', open: () => goTo(PAGES.FAQ.COMPONENT) },
  { titleKey: 'ABOUT_MIRVELA', icon: 'About', open: () => goTo(PAGES.ABOUT_US.COMPONENT) },
] as const satisfies ProfileLinkOptions[];

/**
 * A union of the literal row types. Some rows have no `hiddenByFlag`, so narrow with
 * `'hiddenByFlag' in link` before reading it.
 */
export type ProfileLink = (typeof PERSONAL_LINKS | typeof PURCHASE_LINKS | typeof HELP_LINKS)[number];
