/** Returns an empty list if the body of a response isn't a list. */
export const toList = <Item>(body?: Item[]): Item[] => (Array.isArray(body) ? body : []);
