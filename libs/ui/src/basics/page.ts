/** The room at the edges of pages, sheets, bars and rows that scroll sideways. */
export const PAGE = {
  PADDING: { HORIZONTAL: 20, VERTICAL: 16 },
  /** Beneath the content of a tab: what stands last there can be scrolled clear of the support button. */
  TAB_END: 80,
} as const;
