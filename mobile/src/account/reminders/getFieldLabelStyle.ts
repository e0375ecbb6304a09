import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { themed } from '@mirvela/ui/src/theme/themed';

/** The name above a part of the form, as above its text fields. */
export const getFieldLabelStyle = themed(({ TEXT }) => ({
  marginBottom: 8,
  color: TEXT.REGULAR,
  fontFamily: FONTS.PERSIAN.MEDIUM,
  fontSize: 12,
}));
