import type { LinkType } from '@mirvela/core';

/** One section of a page that the server describes. Only its id and its type are sure to be there. */
export type LayoutSection = {
  id: number;
  /** Names the block that draws it. One that this version doesn't know is possible. */
  sectionType: string;
  title?: string;
  description?: string;
  /** Where its rows stand; for "largeImage" the picture itself. */
  fetchUrl: string;
  showMoreUrl?: string;
  showMoreUrlType?: LinkType;
  showMoreUrlLabel?: string;
  viewMoreUrl?: string;
  viewMoreUrlType?: LinkType;
  viewMoreUrlLabel?: string;
  /** Milliseconds for which a slide stands. */
  carouselTimer?: number;
  metadata?: LayoutMetadata;
  /** The server's own time, and when a flash sale starts and ends. */
  time?: string;
  startDatetime?: string;
  endDatetime?: string;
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

export type LayoutMetadata = {
  /** How much of the page's width a banner takes, in percent. */
  renderWidthPercent?: number;
  /** A banner's width divided by its height. */
  ratio?: number;
  [setting: string]: unknown;
};
