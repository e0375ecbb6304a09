import { MAX_CONTAINER_WIDTH } from '@mirvela/core';
import i18n, { Namespace } from '@mirvela/i18n';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { FONTS } from '../theme/fonts';
import { TOKENS } from '../theme/tokens';

type Props = { error: unknown; componentStack: string; resetError: () => void };

const t = i18n.getFixedT(null, Namespace.Crashlytics);

/**
 * The page that `ErrorBoundary` shows after a crash. It catches no errors itself. It uses no theme, store or components
 * of the app, because any of these may have caused the crash.
 */
export function FallbackErrorBoundary({ error, componentStack, resetError }: Props) {
  return (
    <View role="main" style={styles.page}>
      <ScrollView tabIndex={0} showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
        <Text role="heading" aria-level={1} style={[styles.text, styles.title]}>
          {t('TITLE')}
        </Text>
        <Text style={styles.text}>{t('SUBTITLE')}</Text>
        <Text style={[styles.text, styles.description]}>{t('DESCRIPTION')}</Text>
        <View testID="details">
          <Text style={styles.detail}>{String(error)}</Text>
          <Text style={styles.detail}>{componentStack}</Text>
        </View>
      </ScrollView>
      <View style={styles.bar}>
        <Pressable
          role="button"
          style={({ pressed }) => [styles.button, pressed && styles.pressed]}
          onPress={resetError}
        >
          <Text style={styles.label}>{t('RESTART')}</Text>
        </Pressable>
      </View>
    </View>
  );
}

const { TEXT, BACKGROUND, PRIMARY } = TOKENS.light;
const BUTTON_HEIGHT = 48;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: BACKGROUND.WHITE },
  // The bottom padding lets the user scroll the end of a long error text above the button.
  content: { flexGrow: 1, paddingHorizontal: 20, paddingTop: 20, paddingBottom: BUTTON_HEIGHT + 40 },
  text: {
    color: TEXT.DARK,
    fontFamily: FONTS.PERSIAN.MEDIUM,
    textAlign: 'right',
    writingDirection: 'rtl',
  },
  title: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 20, marginBottom: 10 },
  description: { marginBottom: 15 },
  detail: { color: TEXT.REGULAR },
  bar: { position: 'absolute', bottom: 0, left: 0, right: 0, paddingHorizontal: 20, alignItems: 'center' },
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    width: '100%',
    maxWidth: MAX_CONTAINER_WIDTH,
    height: BUTTON_HEIGHT,
    marginVertical: 20,
    paddingHorizontal: 16,
    borderRadius: 30,
    overflow: 'hidden',
    backgroundColor: PRIMARY.REGULAR,
  },
  pressed: { opacity: 0.6 },
  label: { color: BACKGROUND.WHITE, fontFamily: FONTS.PERSIAN.BOLD, fontSize: 16 },
});
