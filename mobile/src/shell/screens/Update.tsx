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

/** A new version is out. Only an update that isn't forced can wait. */
export function Update() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.UPDATE' });
  const lines = useScaledLineCount(2);
  const { access } = useAppSelector(authSelector);
  const { data } = useVersionUpdateQuery(false);
  const { url, isForce, releaseNote } = data ?? {};

  function update(address: string) {
    Analytics.logEvent(AnalyticsEvents.UpdateApp, { version: APP.version.split('-')[0] });
    openUrl(address);
  }

  return (
    <Page isScrollable style={styles.page}>
      <Image source={UPDATE} style={styles.picture} alt="" />
      <Text style={styles.title} numberOfLines={lines} role="heading">
        {t('TITLE')}
      </Text>
      <View style={styles.notes}>
        {releaseNote?.map((note) => (
          <Text key={note} style={styles.note}>
            {note}
          </Text>
        ))}
      </View>
      {url ? <Button fullWidth label={t('ACTION')} onPress={() => update(url)} /> : null}
      {!isForce && (
        <Button
          type="text"
          fullWidth
          label={t('SKIP')}
          onPress={() => resetPath(access ? PAGES.MAIN_TAB.COMPONENT : PAGES.JOIN.COMPONENT)}
        />
      )}
    </Page>
  );
}

const styles = StyleSheet.create({
  page: { paddingVertical: 24, gap: 16 },
  // Without "auto" it would keep the height of its file.
  picture: { width: '100%', height: 'auto', aspectRatio: 1 },
  title: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 16, textAlign: 'center' },
  notes: { gap: 8 },
  note: { lineHeight: 24, textAlign: 'right' },
});
