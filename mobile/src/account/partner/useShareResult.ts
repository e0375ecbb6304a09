import { isWeb, showToast } from '@mirvela/core';
import { shareFile } from '@mirvela/core/src/device/share';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useRef, useState } from 'react';

async function load(address: string) {
  const answer = await fetch(address);
  if (!answer.ok) throw new Error('Failed to fetch the image');
  return new File([await answer.blob()], 'partner-quiz-result.jpg', { type: 'image/jpeg' });
}

/** Shares a picture in its full size, in browsers alone. */
export function useShareResult(picture: string | undefined) {
  const { t } = useLanguage(Namespace.Partner, { keyPrefix: 'QUIZ_RESULT' });
  const [isSharing, setSharing] = useState(false);
  // A browser lets a page share only shortly after a press. What came too late for one is there for the next.
  const loaded = useRef<{ address: string; file: File }>(undefined);

  const shareResult = async () => {
    if (!isWeb || !picture) return showToast({ text: t('SHARE_IMPOSSIBLE') });
    setSharing(true);
    try {
      const kept = loaded.current?.address === picture ? loaded.current.file : undefined;
      const file = kept ?? (await load(picture));
      loaded.current = { address: picture, file };
      if (!(await shareFile(file))) showToast({ text: t('SHARE_IMPOSSIBLE') });
    } catch (failure) {
      // She has thought better of it.
      if ((failure as Error).name !== 'AbortError') {
        console.error('Error sharing the image:', failure);
        showToast({ text: t('SHARE_FAILED') });
      }
    }
    setSharing(false);
  };
  return { isSharing, shareResult };
}
