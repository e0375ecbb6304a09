import { Namespace, useLanguage } from '@mirvela/i18n';
import { Pill } from './Pill';

/** Shown below a finished visit. Says how long the chat stays available and how to download it. */
export function DownloadNoticeItem() {
  const { t } = useLanguage(Namespace.SharedComponents, {
    keyPrefix: 'COMPONENTS.CHAT.DOWNLOAD_NOTICE_ITEM',
  });
  return <Pill width={290}>{t('TEXT')}</Pill>;
}
