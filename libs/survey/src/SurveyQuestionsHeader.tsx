import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { focusForScreenReader } from './focusForScreenReader';

type Props = { title?: string; subTitle?: string };

// React Native's types don't have `aria-level`, which only browsers use. Spreading it avoids a type error.
const headingLevelProps = { 'aria-level': 2 };

/**
 * Shows a title and takes the focus when it mounts, so that screen readers announce the new question. Render it with a
 * new `key` for each question, otherwise it doesn't mount again.
 */
export function SurveyQuestionsHeader({ title, subTitle }: Props) {
  const { tokens } = useTheme();
  const headerRef = useRef<View>(null);
  useEffect(() => {
    if (headerRef.current) focusForScreenReader(headerRef.current);
  }, []);
  if (!title && !subTitle) return null;
  return (
    <View
      ref={headerRef}
      accessible
      role="heading"
      {...headingLevelProps}
      tabIndex={-1}
      style={styles.header}
    >
      {title ? <Text style={styles.title}>{title}</Text> : null}
      {subTitle ? <Text style={[styles.subtitle, { color: tokens.TEXT.REGULAR }]}>{subTitle}</Text> : null}
    </View>
  );
}

// Hides the browser's focus ring. `outlineWidth` alone has no effect on the default ring (`outline-style: auto`).
const NO_FOCUS_RING = { outlineStyle: 'solid', outlineWidth: 0 } as const;

const styles = StyleSheet.create({
  header: { gap: 8, ...NO_FOCUS_RING },
  title: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 16, lineHeight: 28, textAlign: 'center' },
  subtitle: { lineHeight: 24, textAlign: 'center' },
});
