/** The list in an answer. Where there is none, nothing is in it. */
export const listOf = <Item>(body?: Item[]): Item[] => (Array.isArray(body) ? body : []);
