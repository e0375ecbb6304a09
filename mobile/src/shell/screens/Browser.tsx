import { BrowserType, isWebUrl } from '@mirvela/core';
import { FetchApi } from '@mirvela/data/src/client/FetchApi';
import { encodeUrl } from '@mirvela/data/src/client/path';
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

const TITLE_KEYS = { faq: 'FAQ', policy: 'POLICY' } as const;
type BrowserParams = { type?: string; id?: number | string; url?: string };

export const Browser = () => <KeyedWebPage {...useParams('Browser')} />;
export const BrowserLink = () => <KeyedWebPage {...useParams('BrowserLink')} />;

/** The key remounts the page for another link. Otherwise it would keep the previous page's title and host. */
const KeyedWebPage = (params: BrowserParams) => <WebPage key={JSON.stringify(params)} {...params} />;

const getHost = (url: string) => getExternalHost(url, FetchApi.baseURL);

/** Shows a web page or an entry of the FAQ inside the app. */
function WebPage({ type = '', id, url }: BrowserParams) {
  const titleKey = TITLE_KEYS[type as keyof typeof TITLE_KEYS];
  const { t } = useLanguage(Namespace.Mobile);
  const { setOptions } = useNavigation();
  const [webPageTitle, setWebPageTitle] = useState('');
  const isFaq = type === BrowserType.Faq;
  const browserTabTitle = titleKey && t(`SCREENS.BROWSER.DOCUMENT_TITLE.${titleKey}`);
  useEffect(() => {
    if (browserTabTitle) setOptions({ title: browserTabTitle });
  }, [browserTabTitle, setOptions]);

  const requestedUrl = isFaq
    ? FetchApi.baseURL + URLS.FAQ_MORE + encodeUrl`${id ?? ''}/page`
    : decodeUrl(url);
  const pageUrl = isWebUrl(requestedUrl) ? requestedUrl : '';
  const [host, setHost] = useState(() => getHost(pageUrl));
  const defaultTitle = titleKey
    ? t(`SCREENS.BROWSER.TITLE.${titleKey}`)
    : host && t('NAVIGATOR.TITLES.BROWSER');
  const title = (!isFaq && webPageTitle) || defaultTitle;

  return (
    <Page
      // Other sites scroll themselves.
      isScrollable={!getHost(pageUrl)}
      hasHorizontalPadding={false}
      header={<Header title={host ? <SiteTitle title={title} host={host} /> : title} />}
    >
      <WebView url={pageUrl} onTitle={setWebPageTitle} onUrlChange={(newUrl) => setHost(getHost(newUrl))} />
    </Page>
  );
}

/** An invisible character. Without it, right-to-left text displays "24-lab.ir" as "lab.ir-24". */
const LEFT_TO_RIGHT_MARK = '\u200e';

/**
 * Shows a page's title and host. A page can choose any title, so without the host it could pretend to be part of the
 * app.
 */
function SiteTitle({ title, host }: { title?: string; host: string }) {
  const { tokens } = useTheme();
  return (
    <View style={styles.site}>
      <Text role="heading" numberOfLines={1} style={styles.title}>
        {title}
      </Text>
      {/* Shorten a long host at its start, because its end names the owner of the site. */}
      <Text numberOfLines={1} ellipsizeMode="head" style={[styles.host, { color: tokens.TEXT.REGULAR }]}>
        {LEFT_TO_RIGHT_MARK + host}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  site: { flex: 1 },
  title: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 16 },
  host: { fontFamily: SYSTEM_FONT },
});
