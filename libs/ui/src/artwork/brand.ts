/** The colour of mark and wordmark where no other is asked for. */
export const BRAND = '#9F5BCC';
