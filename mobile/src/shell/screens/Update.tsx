import { APP, openUrl } from '@mirvela/core';
import { authSelector, useAppSelector } from '@mirvela/data/src/store/store';
import { useVersionUpdateQuery } from '@mirvela/data/src/version/version';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { PAGES, resetPath } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { UPDATE } from '@mirvela/ui/src/assets/images';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Page } from '@mirvela/ui/src/page/Page';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useScaledLineCount } from '@mirvela/ui/src/theme/useScaledLineCount';
import { Image, StyleSheet, View } from 'react-native';

/** Asks the user to install a new version of the app. The update can be skipped unless the server forces it. */
export function Update() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.UPDATE' });
  const titleLineCount = useScaledLineCount(2);
  const { access: accessToken } = useAppSelector(authSelector);
  const { data } = useVersionUpdateQuery(false);
  const { url, isForce: isRequired, releaseNote: releaseNotes } = data ?? {};

  function openStore(storeUrl: string) {
    Analytics.logEvent(AnalyticsEvents.UpdateApp, { version: APP.version.split('-')[0] });
    openUrl(storeUrl);
  }

  return (
    <Page isScrollable style={styles.page}>
      <Image source={UPDATE} style={styles.picture} alt="" />
      <Text style={styles.title} numberOfLines={titleLineCount} role="heading">
        {t('TITLE')}
      </Text>
      <View style={styles.notes}>
        {releaseNotes?.map((note) => (
          <Text key={note} style={styles.note}>
            {note}
          </Text>
        ))}
      </View>
      {url ? <Button fullWidth label={t('ACTION')} onPress={() => openStore(url)} /> : null}
      {!isRequired && (
        <Button
          type="text"
          fullWidth
          label={t('SKIP')}
          onPress={() => resetPath(accessToken ? PAGES.MAIN_TAB.COMPONENT : PAGES.JOIN.COMPONENT)}
        />
      )}
    </Page>
  );
}

const styles = StyleSheet.create({
  page: { paddingVertical: 24, gap: 16 },
  // Without `height: auto`, the image keeps the height of its file, and `aspectRatio` has no effect.
  picture: { width: '100%', height: 'auto', aspectRatio: 1 },
  title: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 16, textAlign: 'center' },
  notes: { gap: 8 },
  note: { lineHeight: 24, textAlign: 'right' },
});
