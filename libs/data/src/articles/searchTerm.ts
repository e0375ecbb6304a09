/** Makes search terms comparable. Arabic keyboards type other characters for "ی" and "ک" than Persian ones. */
export const normalizeSearchTerm = (text: string) =>
  text.replace(/[يى]/g, 'ی').replaceAll('ك', 'ک').trim().replace(/\s+/g, ' ');
