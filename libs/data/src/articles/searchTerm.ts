/** A search as it is remembered: in Persian letters, however her keyboard writes them, and with single blanks. */
export const normalizeSearchTerm = (text: string) =>
  text.replace(/[يى]/g, 'ی').replaceAll('ك', 'ک').trim().replace(/\s+/g, ' ');
