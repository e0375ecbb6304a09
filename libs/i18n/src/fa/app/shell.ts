export const navigator = { SUFFIX: 'میرولا' };
