/*
 * Shows a pressable pill with an abbreviated count, followed by the emoji converted from
 * `emojiUnicode`. The chip keeps no state of its own: `selected` only sets the border colour and
 * `aria-pressed`, and a press goes straight to `onPress`. The parent therefore has to change
 * `selected` and `count` after a press.
 */
import { abbreviateNumber, convertUnicodeToEmoji, isIos, isWeb } from '@mirvela/core';
import { type PressableProps, StyleSheet } from 'react-native';
import { FONTS } from '../theme/fonts';
import { Text } from '../theme/Text';
import { useTheme } from '../theme/useTheme';
import { EMOJI_TEXT_STYLE } from './emoji';
import { HAIRLINE } from './hairline';
import { Press } from './Press';

type Props = {
  /** Number of users who chose the emoji. */
  count?: number;
  /** Code points in the server's notation, such as "U+1F600". */
  emojiUnicode?: string;
  onPress?: PressableProps['onPress'];
  selected?: boolean;
  backgroundColor?: string;
  textColor?: string;
  /** Border colour while `selected`. The default is `textColor`. */
  selectedBorderColor?: string;
};

/** An emoji reaction with the number of users who chose it. */
export function EmojiChip({
  count = 0,
  emojiUnicode = '',
  onPress,
  selected = false,
  backgroundColor,
  textColor,
  selectedBorderColor,
}: Props) {
  const { tokens } = useTheme();
  // Applies to the count only. The nested emoji text sets its own colour, so `textColor` doesn't
  // reach it.
  const color = textColor ?? tokens.TEXT.DARK;
  // An unselected chip has a transparent border instead of none, so its size doesn't change when
  // it is selected. With neither `selectedBorderColor` nor `textColor`, the selected border falls
  // back to the theme's primary colour.
  const colors = {
    borderColor: selected ? (selectedBorderColor ?? textColor ?? tokens.PRIMARY.REGULAR) : 'transparent',
    backgroundColor: backgroundColor ?? tokens.PRIMARY.LIGHT,
  };
  return (
    <Press role="button" aria-pressed={selected} style={[styles.chip, colors]} onPress={onPress}>
      <Text style={[styles.count, { color }]}>
        {abbreviateNumber(count)}{' '}
        <Text style={[EMOJI_TEXT_STYLE, { color: tokens.TEXT.DARK }]}>
          {convertUnicodeToEmoji(emojiUnicode)}
        </Text>
      </Text>
    </Press>
  );
}

/**
 * A minimum lets the chip grow with larger text. On iOS, `undefined` leaves the height to the
 * content.
 */
const MIN_HEIGHT = isWeb ? 26 : isIos ? undefined : 24;

const styles = StyleSheet.create({
  chip: {
    alignSelf: 'flex-start',
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: MIN_HEIGHT,
    paddingHorizontal: 8,
    borderRadius: 50,
    borderWidth: HAIRLINE,
  },
  count: { fontFamily: FONTS.PERSIAN.MEDIUM },
});
