/*
 * Shows a text in a window that is four lines high and can be opened and closed with an animation
 * if the text is longer. The measured height of the whole text decides whether there is a toggle,
 * and is also the height that the window opens to. While the window closes, the text stays whole,
 * and only afterwards is it cut to four lines.
 */
import { useReducedMotion } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTextScale } from '@mirvela/ui/src/theme/textScale';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { type Text as PlainText, StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

const LINES = 4;
const LINE = 24;
/**
 * In milliseconds. The transition and the timer that ends the closing phase share it, so that the
 * text isn't cut while the window still moves.
 */
const MOVEMENT = 300;

/** The question in full. Of a long one four lines show, until she wants the rest. */
export function Description({ text }: { text: string }) {
  const { t } = useLanguage(Namespace.SharedComponents, { keyPrefix: 'COMPONENTS.COMMUNITY.POST_DETAIL' });
  const { tokens } = useTheme();
  const styles = stylesOf(tokens);
  const isStill = useReducedMotion();
  // Follows the user's text size: 4 × 24 = 96 at a scale of 1, and 144 at a scale of 1.5.
  const closed = LINES * LINE * useTextScale();
  const content = useRef<PlainText>(null);
  const [isOpen, open] = useState(false);
  // Measured on the whole text, however much of it shows.
  const [height, setHeight] = useState(0);
  // The extra 1 absorbs rounding in the measurement. At a scale of 1, four lines of 96 stay short,
  // while five lines of 120 are long.
  const isLong = height > closed + 1;
  /** It has been closed, and is still moving. */
  const [isClosing, setClosing] = useState(false);
  // On the first render the height is 0, so nothing is cut and the whole text can be measured.
  const isCut = isLong && !isOpen && !isClosing;

  // Before anything is seen: neither the whole text nor a button flashes up.
  useLayoutEffect(() => setHeight(content.current?.getBoundingClientRect().height ?? 0), []);
  // Opening the text again or unmounting during the movement cancels the timer.
  useEffect(() => {
    if (!isClosing) return;
    const end = setTimeout(() => setClosing(false), MOVEMENT);
    return () => clearTimeout(end);
  }, [isClosing]);

  return (
    <View style={styles.description}>
      <Animated.View
        style={[
          styles.window,
          { maxHeight: isOpen ? height : closed, transitionDuration: isStill ? 0 : MOVEMENT },
        ]}
      >
        <Text
          ref={content}
          numberOfLines={isCut ? LINES : undefined}
          style={styles.text}
          onLayout={({ nativeEvent }) => {
            // A cut text reports the height of only four lines. Storing that would make the text
            // count as short, and the toggle would disappear.
            if (!isCut) setHeight(nativeEvent.layout.height);
          }}
        >
          {text}
        </Text>
      </Animated.View>
      {isLong && (
        <Press
          fadeOnPress
          role="button"
          aria-expanded={isOpen}
          style={styles.toggle}
          onPress={() => {
            // `isOpen` is still the value from before the press: closing starts the closing phase,
            // and opening ends one that is still running.
            setClosing(isOpen);
            open(!isOpen);
          }}
        >
          <Text style={styles.label}>{t(isOpen ? 'CLOSE' : 'SHOW_MORE')}</Text>
          <Icon name={isOpen ? 'ExpandLess' : 'ExpandMore'} size={16} color={tokens.PRIMARY.REGULAR} />
        </Press>
      )}
    </View>
  );
}

const stylesOf = themed(({ PRIMARY }) =>
  StyleSheet.create({
    description: { gap: 8 },
    window: { overflow: 'hidden', transitionProperty: 'maxHeight' } as object,
    text: { lineHeight: LINE },
    toggle: { flexDirection: 'row-reverse', alignItems: 'center', alignSelf: 'flex-end', gap: 4 },
    label: { color: PRIMARY.REGULAR },
  }),
);
