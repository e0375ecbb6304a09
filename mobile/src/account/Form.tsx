import { isWeb, useKeyboardHeight } from '@mirvela/core';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { type ReactNode, useContext } from 'react';
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

type Props = { children: ReactNode; footer?: ReactNode; style?: StyleProp<ViewStyle> };

/** Fields that scroll, and beneath them buttons that stay in sight above the keyboard. */
export function Form({ children, footer, style }: Props) {
  const keyboard = useKeyboardHeight();
  const edge = useContext(SafeAreaInsetsContext)?.bottom ?? 0;
  // On phones the screens end above the system's own bar.
  const room = Math.max(keyboard, edge) - (isWeb ? 0 : edge);
  return (
    <View style={[styles.form, { paddingBottom: room }]}>
      <ScrollView
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        style={styles.fields}
        contentContainerStyle={[styles.content, style]}
      >
        {children}
      </ScrollView>
      {footer ? <View style={styles.footer}>{footer}</View> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  form: { flex: 1, width: '100%' },
  fields: { flex: 1 },
  content: {
    flexGrow: 1,
    paddingHorizontal: PAGE.PADDING.HORIZONTAL,
    paddingVertical: PAGE.PADDING.VERTICAL,
  },
  footer: { gap: 12, paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingVertical: PAGE.PADDING.VERTICAL },
});
