/** Font families by script and weight. Set the weight by choosing a family, not with `fontWeight`. */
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

/** The default font of the device. Use it for host and file names: the Persian fonts draw 0-9 as Persian digits. */
export const SYSTEM_FONT = 'System';
