import { BrowserType, isWebUrl } from '@mirvela/core';
import { FetchApi } from '@mirvela/data/src/client/FetchApi';
import { path } from '@mirvela/data/src/client/path';
import { URLS } from '@mirvela/data/src/client/urls';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useParams } from '@mirvela/navigation';
import { Header } from '@mirvela/ui/src/header/Header';
import { Page } from '@mirvela/ui/src/page/Page';
import { FONTS, SYSTEM_FONT } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { WebView } from '@mirvela/ui/src/web-view/WebView';
import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { decodeUrl, getExternalHost } from '../pageUrl';

const KINDS = { faq: 'FAQ', policy: 'POLICY' } as const;
type Props = { type?: string; id?: number | string; url?: string };

export const Browser = () => <Link {...useParams('Browser')} />;
export const BrowserLink = () => <Link {...useParams('BrowserLink')} />;

/** Another link on the same screen remounts it. */
const Link = (link: Props) => <WebPage key={JSON.stringify(link)} {...link} />;

const hostOf = (address: string) => getExternalHost(address, FetchApi.baseURL);

/** A page from the web or a page of the FAQ, inside the app. */
function WebPage({ type = '', id, url }: Props) {
  const kind = KINDS[type as keyof typeof KINDS];
  const { t } = useLanguage(Namespace.Mobile);
  const { setOptions } = useNavigation();
  const [pageTitle, setPageTitle] = useState('');
  const isFaq = type === BrowserType.Faq;
  const documentTitle = kind && t(`SCREENS.BROWSER.DOCUMENT_TITLE.${kind}`);
  useEffect(() => {
    if (documentTitle) setOptions({ title: documentTitle });
  }, [documentTitle, setOptions]);

  const given = isFaq ? FetchApi.baseURL + URLS.FAQ_MORE + path`${id ?? ''}/page` : decodeUrl(url);
  const address = isWebUrl(given) ? given : '';
  const [host, setHost] = useState(() => hostOf(address));
  const ownTitle = kind ? t(`SCREENS.BROWSER.TITLE.${kind}`) : host && t('NAVIGATOR.TITLES.BROWSER');
  const title = (!isFaq && pageTitle) || ownTitle;

  return (
    <Page
      isScrollable
      hasHorizontalPadding={false}
      header={<Header title={host ? <Site name={title} host={host} /> : title} />}
    >
      <WebView
        url={address}
        onTitle={setPageTitle}
        onPageChange={(page) => setHost(hostOf(page))}
        style={type ? undefined : styles.full}
      />
    </Page>
  );
}

/** Without this unseen mark a Persian line shows "24-lab.ir" as "lab.ir-24". */
const FROM_THE_LEFT = '\u200e';

/** A site may call itself what it likes. Its host stands beneath, so that none passes for the app. */
function Site({ name, host }: { name?: string; host: string }) {
  const { tokens } = useTheme();
  return (
    <View style={styles.site}>
      <Text role="heading" numberOfLines={1} style={styles.name}>
        {name}
      </Text>
      {/* The end of a host tells whose it is. */}
      <Text numberOfLines={1} ellipsizeMode="head" style={[styles.host, { color: tokens.TEXT.REGULAR }]}>
        {FROM_THE_LEFT + host}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  full: { flex: 1 },
  site: { flex: 1 },
  name: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 16 },
  host: { fontFamily: SYSTEM_FONT },
});
