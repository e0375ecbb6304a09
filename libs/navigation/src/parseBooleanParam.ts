/** Reads a boolean screen parameter. In a URL it is a string, so "false" must count as false. */
export const parseBooleanParam = (param: unknown) => Boolean(param) && param !== 'false';
