import { isWeb } from '@mirvela/core';
import { Divider } from '@mirvela/ui/src/basics/Divider';
import { FitText } from '@mirvela/ui/src/basics/FitText';
import { Press } from '@mirvela/ui/src/basics/Press';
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
 * If a value is too long, its start is cut off, so that its end stays visible. Browsers can only cut off the end of a
 * line. So in browsers, the direction of the line is reversed: the start of the value is then at the end of the line.
 */
const getLineDirectionStyle = (value: string) => ({
  writingDirection: ARABIC_LETTER.test(value) === isWeb ? ('ltr' as const) : ('rtl' as const),
});

/**
 * In browsers, the reversed direction must only apply to the line, not to the value in it. With `dir="auto"`, the
 * browser detects the value's own direction. Otherwise the parts of an e-mail address that starts with digits would be
 * in the wrong order.
 */
const AUTO_DIRECTION_PROPS = isWeb && ({ dir: 'auto' } as object);

export function InfoRow({ title, value, onPress = null }: Props) {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  // If the user has enlarged the system's font, a long value can shrink to its normal size, but not below.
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
        <FitText
          ellipsizeMode="head"
          minimumFontScale={minFontScale}
          style={[styles.value, getLineDirectionStyle(value)]}
        >
          <Text {...AUTO_DIRECTION_PROPS}>{value}</Text>
        </FitText>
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
