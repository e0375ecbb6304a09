import type { LinkType } from '@mirvela/core';

/** A section of a page whose content the server defines. Only `id` and `sectionType` are always present. */
export type LayoutSection = {
  id: number;
  /**
   * Decides which component renders the section. The server may send types that this version of the app doesn't know.
   */
  sectionType: string;
  title?: string;
  description?: string;
  /** URL of the section's items. For the type "largeImage", this is the URL of the image itself. */
  fetchUrl: string;
  /** The link next to the section's title. Some section types show it elsewhere. */
  showMoreUrl?: string;
  showMoreUrlType?: LinkType;
  showMoreUrlLabel?: string;
  /** The link in the last tile of a grid of shop categories. Other sections have none. */
  viewMoreUrl?: string;
  viewMoreUrlType?: LinkType;
  viewMoreUrlLabel?: string;
  /** Milliseconds for which a carousel shows each slide. */
  carouselTimer?: number;
  metadata?: SectionSettings;
  /**
   * The server's current time. Flash sales compare it with `startDatetime` and `endDatetime`, because the device's
   * clock may be wrong.
   */
  time?: string;
  startDatetime?: string;
  endDatetime?: string;
  /** Texts of a flash sale: `start…` before the sale, `active…` during it, `end…` after it. */
  startTitle?: string;
  startSubtitle?: string;
  activeTitle?: string;
  activeSubtitle?: string;
  endTitle?: string;
  endSubtitle?: string;
  imageUrl?: string;
  smallBackgroundUrl?: string;
  largeBackgroundUrl?: string;
};

export type SectionSettings = {
  /** The banner's width in percent of the page's width. */
  renderWidthPercent?: number;
  /** A banner's width divided by its height. */
  ratio?: number;
  [setting: string]: unknown;
};
