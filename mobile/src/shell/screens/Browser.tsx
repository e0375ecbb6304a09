import { BrowserType, isWebAddress } from '@mirvela/core';
import { FetchApi } from '@mirvela/data/src/client/FetchApi';
import { path } from '@mirvela/data/src/client/path';
import { URLS } from '@mirvela/data/src/client/urls';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useParams } from '@mirvela/navigation';
import { Header } from '@mirvela/ui/src/header/Header';
import { Page } from '@mirvela/ui/src/page/Page';
import { WebView } from '@mirvela/ui/src/web-view/WebView';
import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { addressOf } from '../address';

const KINDS = { faq: 'FAQ', policy: 'POLICY' } as const;
type Props = { type?: string; id?: number | string; url?: string };

export const Browser = () => <WebPage {...useParams('Browser')} />;
export const BrowserLink = () => <WebPage {...useParams('BrowserLink')} />;

/** A page from the web or a page of the FAQ, inside the app. */
function WebPage({ type = '', id, url }: Props) {
  const kind = KINDS[type as keyof typeof KINDS];
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.BROWSER' });
  const { setOptions } = useNavigation();
  const [pageTitle, setPageTitle] = useState('');
  const isFaq = type === BrowserType.Faq;
  const documentTitle = kind && t(`DOCUMENT_TITLE.${kind}`);
  useEffect(() => {
    if (documentTitle) setOptions({ title: documentTitle });
  }, [documentTitle, setOptions]);

  const address = isFaq ? FetchApi.baseURL + URLS.FAQ_MORE + path`${id ?? ''}/page` : addressOf(url);
  const title = (!isFaq && pageTitle) || (kind ? t(`TITLE.${kind}`) : '');
  return (
    <Page isScrollable hasHorizontalPadding={false} header={<Header title={title} />}>
      <WebView
        url={isWebAddress(address) ? address : ''}
        onTitle={setPageTitle}
        style={type ? undefined : styles.full}
      />
    </Page>
  );
}

const styles = StyleSheet.create({ full: { flex: 1 } });
