/** The families by script and weight. A weight is chosen by its family, never by `fontWeight`. */
export const FONTS = {
  PERSIAN: {
    LIGHT: 'Vazir-Light-FD',
    REGULAR: 'Vazir-Regular-FD',
    MEDIUM: 'Vazir-Medium-FD',
    BOLD: 'Vazir-Bold-FD',
  },
  ENGLISH: {
    REGULAR: 'Axiforma-Regular',
    MEDIUM: 'Axiforma-Medium',
    BOLD: 'Axiforma-Bold',
  },
} as const;

/** The device's own. The Persian faces draw other digits than hosts and names of files have. */
export const SYSTEM_FONT = 'System';
