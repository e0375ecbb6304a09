import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { themed } from '@mirvela/ui/src/theme/themed';

/** The same label style as in `Input`, for form fields that have no label of their own. */
export const getFieldLabelStyle = themed(({ TEXT }) => ({
  marginBottom: 8,
  color: TEXT.REGULAR,
  fontFamily: FONTS.PERSIAN.MEDIUM,
  fontSize: 12,
}));
