import type { ScreenQuery } from './parseQuery';

const NO_URL: ScreenQuery = { query: {}, replaceQuery() {} };

/** On phones, only React Navigation gives a screen a URL. */
export const useUrlQuery = (_isEnabled: boolean) => NO_URL;
