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

/** Browsers cut what lies at the far end of a line. Told that it runs the other way, they cut a text's beginning. */
const lineOf = (value: string) => ({
  writingDirection: ARABIC_LETTER.test(value) === isWeb ? ('ltr' as const) : ('rtl' as const),
});

/** The value itself runs as its letters do: an address that begins with digits would be turned round. */
const OWN_WAY = isWeb && ({ dir: 'auto' } as object);

/** What is known of her. With `onPress` she can change it. */
export function InfoRow({ title, value, onPress = null }: Props) {
  const { tokens } = useTheme();
  const styles = stylesOf(tokens);
  // An enlarged one may shrink to its usual size.
  const leastScale = 1 / useTextScale();
  return (
    <>
      <Press
        role={onPress ? 'button' : undefined}
        disabled={!onPress}
        onPress={onPress}
        style={styles.row}
        pressedStyle={styles.held}
      >
        <Text style={styles.title}>{title}:</Text>
        <FitText ellipsizeMode="head" minimumFontScale={leastScale} style={[styles.value, lineOf(value)]}>
          <Text {...OWN_WAY}>{value}</Text>
        </FitText>
        {onPress && <Icon name="ChevronLeft" color={tokens.PRIMARY.REGULAR} />}
      </Press>
      <Divider />
    </>
  );
}

const stylesOf = themed(({ PRIMARY, TEXT }) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      gap: 8,
      minHeight: 56,
      borderRadius: 4,
      outlineOffset: -2,
    },
    held: { backgroundColor: PRIMARY.LIGHT },
    title: { flexShrink: 0, color: TEXT.REGULAR },
    value: { flex: 1, fontFamily: FONTS.PERSIAN.MEDIUM },
  }),
);
