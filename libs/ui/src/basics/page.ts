/** The room at the edges of pages, sheets, bars and rows that scroll sideways. */
export const PAGE = {
  PADDING: { HORIZONTAL: 20, VERTICAL: 16 },
} as const;
