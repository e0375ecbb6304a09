import { PAGE } from '@mirvela/ui/src/basics/page';
import { Footer } from '@mirvela/ui/src/page/Footer';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';

type Props = {
  children: ReactNode;
  footer: ReactNode;
  /** Pass 0 if `children` contain nothing focusable. Otherwise some browsers can't scroll them with the keyboard. */
  tabIndex?: 0;
};

/** Scrolling content above a bar with buttons. The screen provides the page and its header. */
export function ContentWithFooter({ children, footer, tabIndex }: Props) {
  const { tokens } = useTheme();
  return (
    <>
      <ScrollView
        tabIndex={tabIndex}
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        style={[styles.scrollView, { outlineColor: tokens.PRIMARY.REGULAR }]}
        contentContainerStyle={styles.content}
      >
        {children}
      </ScrollView>
      {footer && <Footer>{footer}</Footer>}
    </>
  );
}

export const Message = ({ title, text }: { title: string; text: string }) => (
  <>
    <Text role="heading" aria-level={2} style={styles.title}>
      {title}
    </Text>
    <Text style={styles.text}>{text}</Text>
  </>
);

const styles = StyleSheet.create({
  scrollView: { width: '100%' },
  content: { alignItems: 'center', paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingVertical: 24 },
  title: { marginTop: 16, fontFamily: FONTS.PERSIAN.BOLD, fontSize: 16, lineHeight: 28, textAlign: 'center' },
  text: { marginTop: 8, fontSize: 14, lineHeight: 26, textAlign: 'center' },
});
