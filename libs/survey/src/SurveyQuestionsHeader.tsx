import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { focusForScreenReader } from './focusForScreenReader';

type Props = { title?: string; subTitle?: string };

// The browser's own property, which phones don't know.
const level = { 'aria-level': 2 };

/** Says what has come. It takes the focus when it appears: give each question its own. */
export function SurveyQuestionsHeader({ title, subTitle }: Props) {
  const { tokens } = useTheme();
  const header = useRef<View>(null);
  useEffect(() => {
    if (header.current) focusForScreenReader(header.current);
  }, []);
  if (!title && !subTitle) return null;
  return (
    <View ref={header} accessible role="heading" {...level} tabIndex={-1} style={styles.header}>
      {title ? <Text style={styles.title}>{title}</Text> : null}
      {subTitle ? <Text style={[styles.subtitle, { color: tokens.TEXT.REGULAR }]}>{subTitle}</Text> : null}
    </View>
  );
}

// A browser draws its own kind of ring whatever the width.
const NO_RING = { outlineStyle: 'solid', outlineWidth: 0 } as const;

const styles = StyleSheet.create({
  header: { gap: 8, ...NO_RING },
  title: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 16, lineHeight: 28, textAlign: 'center' },
  subtitle: { lineHeight: 24, textAlign: 'center' },
});
