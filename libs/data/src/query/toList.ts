/** The list in an answer. Where there is none, nothing is in it. */
export const toList = <Item>(body?: Item[]): Item[] => (Array.isArray(body) ? body : []);
