/*
 * Supplies the message and the buttons for a period that is very late, as two components that a
 * parent can place separately. Both read their texts through `useTexts`, so they share one key
 * prefix. The caller passes in the number of late days, and nothing here checks it against a
 * limit.
 */
import { Namespace, useLanguage } from '@mirvela/i18n';
import { goTo, PAGES } from '@mirvela/navigation';
import { Button } from '@mirvela/ui/src/basics/Button';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { BALANCED_TEXT } from './balancedText';

/**
 * This is a hook, so call it only at the top level of a component or of another hook.
 */
const useTexts = () => useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.HOME.PERIOD_CYCLE.STALE' });

/** Explains that predictions are no longer reliable, because the last period was logged too long ago. */
export function UnreliablePredictionsText({ daysLate }: { daysLate: number }) {
  const { tokens } = useTheme();
  const { t } = useTexts();
  // A width of exactly 380 still counts as narrow. The chosen sheet comes last in the font styles
  // of each text, so it would override an equal property from `styles`.
  const fontStyles = useWindowDimensions().width <= 380 ? narrowFontStyles : wideFontStyles;
  return (
    <>
      <View style={[styles.badge, { backgroundColor: tokens.BACKGROUND.LIGHT }]}>
        <Text style={[styles.days, fontStyles.badge, { color: tokens.TEXT.REGULAR }]}>
          {t('BADGE', { days: daysLate })}
        </Text>
      </View>
      <Text style={[styles.title, fontStyles.title]}>{t('TITLE')}</Text>
      <Text style={[styles.text, fontStyles.text, { color: tokens.TEXT.REGULAR }]}>{t('TEXT')}</Text>
    </>
  );
}

/**
 * Offers two ways on: the pregnancy page, or the calendar editor opened for the start of a period.
 */
export function UnreliablePredictionsActions() {
  const { t } = useTexts();
  return (
    <View style={styles.actions}>
      <Button
        fullWidth
        type="outlined"
        label={t('SECONDARY_ACTION')}
        rightIcon={{ name: 'Pregnant', size: 18 }}
        style={styles.action}
        onPress={() => goTo(PAGES.PREGNANCY.COMPONENT)}
      />
      <Button
        fullWidth
        label={t('ACTION')}
        rightIcon={{ name: 'Edit', size: 18 }}
        style={styles.action}
        onPress={() => goTo(PAGES.EDIT_CALENDAR.COMPONENT, { isStartPeriod: true })}
      />
    </View>
  );
}

/**
 * The padding is added to `maxWidth`, so the content of the action row is at most 340 wide. Two
 * buttons of 48% then take 163.2 each, and `space-between` leaves 13.6 between them.
 */
const styles = StyleSheet.create({
  badge: { paddingHorizontal: 12, paddingVertical: 4, borderRadius: 20 },
  days: { fontFamily: FONTS.PERSIAN.MEDIUM },
  title: { marginTop: 8, fontFamily: FONTS.PERSIAN.BOLD, textAlign: 'center', ...BALANCED_TEXT },
  text: { marginTop: 8, textAlign: 'center', ...BALANCED_TEXT },
  actions: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    width: '100%',
    maxWidth: 340 + 2 * PAGE.PADDING.HORIZONTAL,
    marginTop: 24,
    paddingHorizontal: PAGE.PADDING.HORIZONTAL,
  },
  action: { width: '48%' },
});

/**
 * Needs the same keys as `wideFontStyles`, because the component reads either sheet by key.
 * `badge` sizes the text in the badge, not its box.
 */
const narrowFontStyles = StyleSheet.create({
  badge: { fontSize: 10 },
  title: { fontSize: 12 },
  text: { fontSize: 10 },
});
const wideFontStyles = StyleSheet.create({
  badge: { fontSize: 12 },
  title: { fontSize: 14, lineHeight: 22 },
  text: { fontSize: 12, lineHeight: 20 },
});
