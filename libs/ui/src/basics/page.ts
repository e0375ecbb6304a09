/** Padding of pages, sheets, bars and rows that scroll horizontally. */
export const PAGE = {
  PADDING: { HORIZONTAL: 20, VERTICAL: 16 },
  /** Space below the content of a tab. Without it, the floating support button would cover the last item. */
  TAB_BOTTOM_PADDING: 80,
} as const;
