import { isWeb } from '@mirvela/core';
import { Divider } from '@mirvela/ui/src/basics/Divider';
import { Press } from '@mirvela/ui/src/basics/Press';
import { ShrinkToFitText } from '@mirvela/ui/src/basics/ShrinkToFitText';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTextScale } from '@mirvela/ui/src/theme/textScale';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet } from 'react-native';

type Props = { title: string; value: string; onPress?: (() => void) | null };

const ARABIC_LETTER = /\p{Script=Arabic}/u;

/**
 * If a value is too long, its start is cut off. Browsers can only cut off the end of a line. With the opposite writing
 * direction, that is where the value starts.
 */
const getCutOffStartStyle = (value: string) => ({
  writingDirection: ARABIC_LETTER.test(value) === isWeb ? ('ltr' as const) : ('rtl' as const),
});

/**
 * In browsers, `getCutOffStartStyle` sets the opposite writing direction. Without `dir="auto"`, this would swap
 * the parts of an e-mail address that starts with digits.
 */
const AUTO_DIRECTION_PROPS = isWeb && ({ dir: 'auto' } as object);

export function InfoRow({ title, value, onPress = null }: Props) {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  // A long value can shrink, but never below the normal font size, which applies when the system doesn't enlarge texts.
  const minFontScale = 1 / useTextScale();
  return (
    <>
      <Press
        role={onPress ? 'button' : undefined}
        disabled={!onPress}
        onPress={onPress}
        style={styles.row}
        pressedStyle={styles.pressed}
      >
        <Text style={styles.title}>{title}:</Text>
        <ShrinkToFitText
          ellipsizeMode="head"
          minimumFontScale={minFontScale}
          style={[styles.value, getCutOffStartStyle(value)]}
        >
          <Text {...AUTO_DIRECTION_PROPS}>{value}</Text>
        </ShrinkToFitText>
        {onPress && <Icon name="ChevronLeft" color={tokens.PRIMARY.REGULAR} />}
      </Press>
      <Divider />
    </>
  );
}

const getStyles = themed(({ PRIMARY, TEXT }) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      gap: 8,
      minHeight: 56,
      borderRadius: 4,
      outlineOffset: -2,
    },
    pressed: { backgroundColor: PRIMARY.LIGHT },
    title: { flexShrink: 0, color: TEXT.REGULAR },
    value: { flex: 1, fontFamily: FONTS.PERSIAN.MEDIUM },
  }),
);
