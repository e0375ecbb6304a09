import { isWeb, showToast } from '@mirvela/core';
import { shareFile } from '@mirvela/core/src/device/share';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useRef, useState } from 'react';

async function downloadPicture(url: string) {
  const response = await fetch(url);
  if (!response.ok) throw new Error('Failed to fetch the image');
  return new File([await response.blob()], 'partner-quiz-result.jpg', { type: 'image/jpeg' });
}

/** Shares the picture in its full size. This works only in browsers: phones can't share a downloaded `File`. */
export function useShareQuizPicture(pictureUrl: string | undefined) {
  const { t } = useLanguage(Namespace.Partner, { keyPrefix: 'QUIZ_RESULT' });
  const [isSharing, setSharing] = useState(false);
  // Browsers only allow sharing shortly after a press. If the download takes too long, the next press uses this file.
  const downloadedPictureRef = useRef<{ url: string; file: File }>(undefined);

  const shareQuizPicture = async () => {
    if (!isWeb || !pictureUrl) return showToast({ text: t('SHARE_IMPOSSIBLE') });
    setSharing(true);
    try {
      const downloadedFile =
        downloadedPictureRef.current?.url === pictureUrl ? downloadedPictureRef.current.file : undefined;
      const file = downloadedFile ?? (await downloadPicture(pictureUrl));
      downloadedPictureRef.current = { url: pictureUrl, file };
      if (!(await shareFile(file))) showToast({ text: t('SHARE_IMPOSSIBLE') });
    } catch (error) {
      // `AbortError` means that the user has closed the share dialog.
      if ((error as Error).name !== 'AbortError') {
        console.error('Error sharing the image:', error);
        showToast({ text: t('SHARE_FAILED') });
      }
    }
    setSharing(false);
  };
  return { isSharing, shareQuizPicture };
}
