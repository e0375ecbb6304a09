import { INSTAGRAM_URL, isWeb, openUrl, WEBSITE_URL } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { BRAND_LOGO, BRAND_TYPO } from '@mirvela/ui/src/assets/images';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Header } from '@mirvela/ui/src/header/Header';
import { Page } from '@mirvela/ui/src/page/Page';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Image, StyleSheet, View } from 'react-native';

export function AboutUs() {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.ABOUT_US' });
  const bullets = t('BULLETS', { returnObjects: true }) as string[];
  return (
    <Page isScrollable header={<Header title={t('TITLE')} />} style={styles.page}>
      <View style={styles.brand}>
        <Image source={BRAND_LOGO} style={styles.logo} alt="" />
        <Image source={BRAND_TYPO} style={styles.typo} alt="" />
      </View>
      <Text style={styles.lead}>{t('ABOUT_HEADER_TEXT')}</Text>
      <View style={styles.list}>
        <Text style={styles.listTitle}>{t('IN_MIRVELA')}</Text>
        {bullets.map((bullet) => (
          <View key={bullet} style={styles.bullet}>
            <View style={[styles.dot, { backgroundColor: tokens.PRIMARY.REGULAR }]} />
            <Text style={styles.bulletText}>{bullet}</Text>
          </View>
        ))}
      </View>
      <View style={styles.buttons}>
        <Button
          type="outlined"
          label={t('INSTAGRAM_TITLE')}
          rightIcon={{ name: 'Instagram' }}
          style={styles.button}
          onPress={() => openUrl(INSTAGRAM_URL)}
        />
        <Button
          label={t('WEBSITE_TITLE')}
          rightIcon={{ name: 'Logo' }}
          style={styles.button}
          onPress={() => openUrl(WEBSITE_URL)}
        />
      </View>
    </Page>
  );
}

const styles = StyleSheet.create({
  page: { gap: 24, paddingVertical: 24 },
  brand: { alignItems: 'center', gap: 8 },
  logo: { width: 36, height: 36 },
  typo: { width: 45, height: 30, resizeMode: 'contain' },
  lead: { lineHeight: 28, textAlign: isWeb ? 'justify' : 'right' },
  list: { gap: 12 },
  listTitle: { fontFamily: FONTS.PERSIAN.BOLD, textAlign: 'right' },
  bullet: { flexDirection: 'row-reverse', gap: 8, alignItems: 'flex-start' },
  dot: { width: 6, height: 6, borderRadius: 3, marginTop: 10 },
  bulletText: { flex: 1, lineHeight: 26, textAlign: 'right' },
  buttons: { flexDirection: 'row-reverse', gap: 12 },
  button: { flex: 1 },
});
