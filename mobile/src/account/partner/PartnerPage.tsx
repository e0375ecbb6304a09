import { Namespace, useLanguage } from '@mirvela/i18n';
import { Header } from '@mirvela/ui/src/header/Header';
import { Page, type PageProps } from '@mirvela/ui/src/page/Page';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { StyleSheet } from 'react-native';

export function PartnerPage(props: PageProps) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.PARTNER' });
  return <Page isScrollable header={<Header title={t('HEADER')} />} style={styles.page} {...props} />;
}

export const Message = ({ title, text }: { title: string; text: string }) => (
  <>
    <Text role="heading" aria-level={2} style={styles.title}>
      {title}
    </Text>
    <Text style={styles.text}>{text}</Text>
  </>
);

const styles = StyleSheet.create({
  page: { alignItems: 'center', paddingVertical: 24 },
  title: { marginTop: 16, fontFamily: FONTS.PERSIAN.BOLD, fontSize: 16, lineHeight: 28, textAlign: 'center' },
  text: { marginTop: 8, fontSize: 14, lineHeight: 26, textAlign: 'center' },
});
