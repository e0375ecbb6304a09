import { useReducedMotion } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTextScale } from '@mirvela/ui/src/theme/textScale';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { type Text as NativeText, StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

const COLLAPSED_LINE_COUNT = 4;
const LINE_HEIGHT = 24;
const TRANSITION_MS = 300;

/** The text of a question. Long texts are cut after four lines and have a button to show the rest. */
export function QuestionText({ text }: { text: string }) {
  const { t } = useLanguage(Namespace.SharedComponents, { keyPrefix: 'COMPONENTS.COMMUNITY.POST_DETAIL' });
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  const prefersReducedMotion = useReducedMotion();
  const collapsedHeight = COLLAPSED_LINE_COUNT * LINE_HEIGHT * useTextScale();
  const textElement = useRef<NativeText>(null);
  const [isExpanded, setIsExpanded] = useState(false);
  // The size of the whole text, also while only its first lines are visible.
  const [fullSize, setFullSize] = useState({ width: 0, height: 0 });
  const isLong = fullSize.height > collapsedHeight + 1;
  /** A truncated text can't be measured, so the whole text is rendered for this. */
  const [needsMeasuring, setNeedsMeasuring] = useState(true);
  /** Cut the text only after the collapse animation. Otherwise its last lines would disappear before it ends. */
  const [isCollapsing, setIsCollapsing] = useState(false);
  const isTruncated = isLong && !isExpanded && !isCollapsing && !needsMeasuring;

  // Measure before the next paint. Otherwise the whole text would be visible for a moment.
  useLayoutEffect(() => {
    if (!needsMeasuring) return;
    const { width = 0, height = 0 } = textElement.current?.getBoundingClientRect() ?? {};
    setFullSize({ width, height });
    setNeedsMeasuring(false);
  }, [needsMeasuring]);
  useEffect(() => {
    if (!isCollapsing) return;
    const timer = setTimeout(() => setIsCollapsing(false), TRANSITION_MS);
    return () => clearTimeout(timer);
  }, [isCollapsing]);

  return (
    <View style={styles.description}>
      <Animated.View
        style={[
          styles.animatedContainer,
          {
            maxHeight: isExpanded ? fullSize.height : collapsedHeight,
            transitionDuration: prefersReducedMotion ? 0 : TRANSITION_MS,
          },
        ]}
      >
        <Text
          ref={textElement}
          numberOfLines={isTruncated ? COLLAPSED_LINE_COUNT : undefined}
          style={styles.text}
          onLayout={({ nativeEvent }) => {
            const { width, height } = nativeEvent.layout;
            if (!isTruncated) setFullSize({ width, height });
            // The text has another number of lines after the phone was turned.
            else if (Math.abs(width - fullSize.width) > 1) setNeedsMeasuring(true);
          }}
        >
          {text}
        </Text>
      </Animated.View>
      {isLong && (
        <Press
          fadeOnPress
          role="button"
          aria-expanded={isExpanded}
          style={styles.toggle}
          onPress={() => {
            setIsCollapsing(isExpanded);
            setIsExpanded(!isExpanded);
          }}
        >
          <Text style={styles.toggleLabel}>{t(isExpanded ? 'CLOSE' : 'SHOW_MORE')}</Text>
          <Icon name={isExpanded ? 'ExpandLess' : 'ExpandMore'} size={16} color={tokens.PRIMARY.REGULAR} />
        </Press>
      )}
    </View>
  );
}

const getStyles = themed(({ PRIMARY }) =>
  StyleSheet.create({
    description: { gap: 8 },
    animatedContainer: { overflow: 'hidden', transitionProperty: 'maxHeight' } as object,
    text: { lineHeight: LINE_HEIGHT },
    toggle: { flexDirection: 'row-reverse', alignItems: 'center', alignSelf: 'flex-end', gap: 4 },
    toggleLabel: { color: PRIMARY.REGULAR },
  }),
);
