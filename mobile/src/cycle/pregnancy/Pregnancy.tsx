/*
 * Shows one screen with two states: before pregnancy mode it offers to turn the mode on, and
 * afterwards it offers to log a period. The home query decides between them, because its
 * `pregnant` flag selects the picture, the texts and the action of the footer button. The first
 * action goes through the hook at the end, which runs the mutation and owns the loading state. The
 * second one only navigates to the calendar. The cards below the texts lead to other tabs.
 */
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

/** Turns on pregnancy mode, which stops all predictions. Logging a new period turns it off again. */
export function Pregnancy() {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.PREGNANCY' });
  const isNarrow = useWindowDimensions().width < 320;
  const { featureStates } = useFeatureFlag();
  // Only the state `Flagged` hides the shop card. It stays visible if the flag has no state at
  // all.
  const hasShop = featureStates[FeatureFlagType.HideECommerce] !== FeatureFlagState.Flagged;
  const query = useHomeQuery();
  const { data: home } = query;
  // Without data this is false, so the texts fall back to those for BEFORE. The footer checks
  // `home` itself, so no button appears until the real state is known.
  const isPregnant = home?.homepage.pregnant === true;
  // The last part of the translation keys: with 'AFTER', the title comes from TITLE.AFTER and the
  // button label from ACTION.AFTER.
  const textKey = isPregnant ? 'AFTER' : 'BEFORE';
  const Picture = isPregnant ? AfterPregnancyMode : BeforePregnancyMode;
  const { isStarting, startPregnancyMode } = useStartPregnancyMode(t('PREGNANT_TOAST'));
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
            label={t(`ACTION.${textKey}`)}
            loading={isStarting}
            onPress={isPregnant ? logPeriod : startPregnancyMode}
          />
        )
      }
    >
      <Picture width={isNarrow ? 140 : 160} />
      <Text role="heading" aria-level={2} style={styles.title}>
        {t(`TITLE.${textKey}`)}
      </Text>
      <Text style={styles.text}>{t(`TEXT.${textKey}`)}</Text>
      {!isPregnant && (
        <Text style={[styles.text, { color: tokens.TEXT.REGULAR }]}>{t('SUB_TEXT.BEFORE')}</Text>
      )}
      <View style={[styles.cards, isPregnant && styles.lowerCards]}>
        {hasShop && <ServiceCard name="SHOP" icon="ECommerceFilled" tab={E_COMMERCE.COMPONENT} />}
        <ServiceCard name="TELEHEALTH" icon="TelehealthFilled" tab={TELEHEALTH.COMPONENT} />
      </View>
    </Page>
  );
}

/** `isStarting` stays true until the visible screens have the new data. */
function useStartPregnancyMode(successMessage: string) {
  const [isStarting, setIsStarting] = useState(false);
  const { mutateAsync } = usePregnantMutation();
  // Never rejects, so the button can call it without handling errors.
  const startPregnancyMode = async () => {
    setIsStarting(true);
    // A rejected mutation jumps to the catch block and skips the toast and the analytics event, so
    // both report successful changes only.
    try {
      await mutateAsync({ pregnant: true });
      Toast.show({ text: successMessage });
      Analytics.logEvent(AnalyticsEvents.TurnOnPregnancyMode);
    } catch {
      // The mutation has already shown an error message. The button stays, so the user can try again.
    }
    // Runs after success and after failure, because the catch block swallows the error. Without
    // this step, a failed attempt would leave the button in its loading state.
    setIsStarting(false);
  };
  return { isStarting, startPregnancyMode };
}

const styles = StyleSheet.create({
  page: { alignItems: 'center', paddingTop: 16, paddingBottom: 100 },
  title: { marginTop: 16, fontFamily: FONTS.PERSIAN.BOLD, fontSize: 18, lineHeight: 30, textAlign: 'center' },
  text: { marginTop: 8, fontSize: 14, lineHeight: 24, textAlign: 'center' },
  cards: { flexDirection: 'row-reverse', gap: 8, width: '100%', marginTop: 16 },
  lowerCards: { marginTop: 40 },
});
