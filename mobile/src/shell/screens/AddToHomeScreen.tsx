import { authSelector, useAppSelector } from '@mirvela/data/src/store/store';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { goBackOrOpen, PAGES } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Logo } from '@mirvela/ui/src/artwork/Logo';
import { Typo } from '@mirvela/ui/src/artwork/Typo';
import { Button } from '@mirvela/ui/src/basics/Button';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import type { IconName } from '@mirvela/ui/src/icons/names';
import { Page } from '@mirvela/ui/src/page/Page';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StackActions, useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';

const STEPS = [
  ['FIRST', 'AppleIos'],
  ['SECOND', 'Upload'],
  ['THIRD', 'BoxPlus'],
  ['FOURTH', 'TextAdd'],
] as const satisfies [string, IconName][];

/** Explains how to install the web app on an iPhone. Safari has no install dialog that the app could open. */
export function AddToHomeScreen() {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.ADD_TO_HOME_SCREEN' });
  const { access: accessToken } = useAppSelector(authSelector);
  const navigation = useNavigation();

  function continueToApp() {
    Analytics.logEvent(AnalyticsEvents.AddToHomeScreen);
    if (!accessToken) navigation.dispatch(StackActions.replace(PAGES.JOIN.COMPONENT));
    else goBackOrOpen(PAGES.MAIN_TAB.STACK.HOME.COMPONENT);
  }

  return (
    <Page
      isScrollable
      style={styles.page}
      hasFooterShadow={false}
      footer={<Button fullWidth label={t('ACTION')} onPress={continueToApp} />}
    >
      <View style={styles.brand}>
        <Typo size={70} color={tokens.PRIMARY.REGULAR} />
        <Logo width={35} height={32} color={tokens.PRIMARY.REGULAR} />
      </View>
      <Text style={styles.title} role="heading">
        {t('TITLE')}
      </Text>
      <Text style={styles.subtitle}>{t('SUBTITLE')}</Text>
      <View style={styles.steps}>
        {STEPS.map(([step, icon]) => (
          <View key={step} style={[styles.step, { backgroundColor: tokens.BACKGROUND.SUBTLE }]}>
            <Text style={styles.text}>{t(`STEPS.${step}`)}</Text>
            <Icon name={icon} color={tokens.PRIMARY.REGULAR} noFill />
          </View>
        ))}
      </View>
    </Page>
  );
}

const styles = StyleSheet.create({
  page: { paddingTop: 32, paddingBottom: PAGE.PADDING.VERTICAL, gap: 16 },
  brand: { flexDirection: 'row', justifyContent: 'center', alignItems: 'center', gap: 10 },
  title: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 18, textAlign: 'center' },
  subtitle: { textAlign: 'center', lineHeight: 26 },
  steps: { gap: 12, paddingVertical: 8 },
  step: { flexDirection: 'row-reverse', alignItems: 'center', gap: 12, padding: 16, borderRadius: 12 },
  text: { flex: 1, lineHeight: 24, textAlign: 'right' },
});
