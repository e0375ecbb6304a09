import { Namespace, useLanguage } from '@mirvela/i18n';
import { Pill } from './Pill';

/** Under a visit that has ended: how long it can be read, and how to keep it. */
export function DownloadNoticeItem() {
  const { t } = useLanguage(Namespace.SharedComponents, {
    keyPrefix: 'COMPONENTS.CHAT.DOWNLOAD_NOTICE_ITEM',
  });
  return <Pill width={290}>{t('TEXT')}</Pill>;
}
