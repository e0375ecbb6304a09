/*
 * Shows an illustration, a heading, a short text and one button without reading any cycle data, so
 * the caller decides when it appears. The button opens the calendar editor with `isStartPeriod:
 * true`, as the second button of `UnreliablePredictionsActions` does.
 */
import { Namespace, useLanguage } from '@mirvela/i18n';
import { goTo, PAGES } from '@mirvela/navigation';
import { HomePregnancyMode } from '@mirvela/ui/src/artwork/HomePregnancyMode';
import { Button } from '@mirvela/ui/src/basics/Button';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { BALANCED_TEXT } from './balancedText';

/** Replaces the dial in pregnancy mode, because no period is expected then. */
export function PregnancyPanel() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.HOME.PERIOD_CYCLE.PREGNANCY' });
  // Below a width of 340 the artwork is smaller: 339 gives 200, while 340 gives 264. The hook
  // renders the panel again when the window size changes.
  const { width } = useWindowDimensions();
  return (
    <View style={styles.panel}>
      <HomePregnancyMode width={width < 340 ? 200 : 264} />
      <Text role="heading" style={styles.title}>
        {t('TITLE')}
      </Text>
      <Text style={styles.text}>{t('TEXT')}</Text>
      <Button
        fullWidth
        type="outlined"
        label={t('ACTION')}
        onPress={() => goTo(PAGES.EDIT_CALENDAR.COMPONENT, { isStartPeriod: true })}
      />
    </View>
  );
}

/**
 * `alignSelf` stretches the panel across its parent, while `alignItems` centres the narrower
 * children.
 */
const styles = StyleSheet.create({
  panel: {
    alignSelf: 'stretch',
    alignItems: 'center',
    paddingHorizontal: PAGE.PADDING.HORIZONTAL,
    paddingVertical: 16,
  },
  title: { marginTop: 16, fontFamily: FONTS.PERSIAN.BOLD, fontSize: 18, textAlign: 'center' },
  text: {
    marginTop: 8,
    marginBottom: 24,
    fontSize: 14,
    lineHeight: 24,
    textAlign: 'center',
    ...BALANCED_TEXT,
  },
});
