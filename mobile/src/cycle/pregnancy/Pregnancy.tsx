import { FeatureFlagType } from '@mirvela/data/src/account/enums';
import { FeatureFlagState, useFeatureFlag } from '@mirvela/data/src/account/featureFlags';
import { useHomeQuery, usePregnantMutation } from '@mirvela/data/src/cycle/home';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { goTo, PAGES } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { AfterPregnancyMode } from '@mirvela/ui/src/artwork/AfterPregnancyMode';
import { BeforePregnancyMode } from '@mirvela/ui/src/artwork/BeforePregnancyMode';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Header } from '@mirvela/ui/src/header/Header';
import { getPageState } from '@mirvela/ui/src/page/getPageState';
import { Page } from '@mirvela/ui/src/page/Page';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Toast } from '@mirvela/ui/src/toast/Toast';
import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { ServiceCard } from './ServiceCard';

const { E_COMMERCE, TELEHEALTH } = PAGES.MAIN_TAB.STACK;

/** Where she quiets the predictions of her calendar while she is pregnant, and finds the way back to it. */
export function Pregnancy() {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.PREGNANCY' });
  const isNarrow = useWindowDimensions().width < 320;
  const { featureStates } = useFeatureFlag();
  const hasShop = featureStates[FeatureFlagType.HideECommerce] !== FeatureFlagState.Flagged;
  const query = useHomeQuery();
  const { data: home } = query;
  const isPregnant = home?.homepage.pregnant === true;
  const state = isPregnant ? 'AFTER' : 'BEFORE';
  const Picture = isPregnant ? AfterPregnancyMode : BeforePregnancyMode;
  const { isStarting, start } = useStart(t('PREGNANT_TOAST'));
  const logPeriod = () => goTo(PAGES.EDIT_CALENDAR.COMPONENT, { isStartPeriod: true });

  return (
    <Page
      {...getPageState(query)}
      isScrollable
      header={<Header title={t('HEADER')} />}
      style={styles.page}
      footer={
        home && (
          <Button
            fullWidth
            label={t(`ACTION.${state}`)}
            loading={isStarting}
            onPress={isPregnant ? logPeriod : start}
          />
        )
      }
    >
      <Picture width={isNarrow ? 140 : 160} />
      <Text role="heading" aria-level={2} style={styles.title}>
        {t(`TITLE.${state}`)}
      </Text>
      <Text style={styles.text}>{t(`TEXT.${state}`)}</Text>
      {!isPregnant && (
        <Text style={[styles.text, { color: tokens.TEXT.REGULAR }]}>{t('SUB_TEXT.BEFORE')}</Text>
      )}
      <View style={[styles.cards, isPregnant && styles.apart]}>
        {hasShop && (
          <ServiceCard name="SHOP" icon="ECommerceFilled" onPress={() => goTo(E_COMMERCE.COMPONENT)} />
        )}
        <ServiceCard name="TELEHEALTH" icon="TelehealthFilled" onPress={() => goTo(TELEHEALTH.COMPONENT)} />
      </View>
    </Page>
  );
}

/** Turns the mode on. It is under way until all screens know of it. */
function useStart(message: string) {
  const [isStarting, setStarting] = useState(false);
  const { mutateAsync } = usePregnantMutation();
  const start = async () => {
    setStarting(true);
    try {
      await mutateAsync({ pregnant: true });
      Toast.show({ text: message });
      Analytics.logEvent(AnalyticsEvents.TurnOnPregnancyMode);
    } catch {
      // She has been told, and the question still stands.
    }
    setStarting(false);
  };
  return { isStarting, start };
}

const styles = StyleSheet.create({
  page: { alignItems: 'center', paddingTop: 16, paddingBottom: 100 },
  title: { marginTop: 16, fontFamily: FONTS.PERSIAN.BOLD, fontSize: 18, lineHeight: 30, textAlign: 'center' },
  text: { marginTop: 8, fontSize: 14, lineHeight: 24, textAlign: 'center' },
  cards: { flexDirection: 'row-reverse', gap: 8, width: '100%', marginTop: 16 },
  apart: { marginTop: 40 },
});
