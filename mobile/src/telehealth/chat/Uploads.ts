import { sendOnce } from '@mirvela/chat/src/files/uploads';
import type { UploadItem } from '@mirvela/chat/src/types';
import { showToast } from '@mirvela/core';
import { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useEffectEvent, useLayoutEffect } from 'react';

type Props = {
  items: UploadItem[];
  channelId: string;
  /** It has failed, or she has stopped it. */
  onEnd: (identifier: string) => void;
};

/** Sends what she has chosen. The list draws only what is near, and a file must not wait until she looks at it. */
export function Uploads({ items, channelId, onEnd }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.CHAT' });
  const cache = useQueryClient();
  const send = useEffectEvent(({ data }: UploadItem) => {
    const { identifier, name: filename } = data;
    sendOnce(
      cache,
      { ...data, channelId },
      {
        onCancel: () => onEnd(identifier),
        onError() {
          onEnd(identifier);
          showToast({ text: t('UPLOAD_ERROR', { filename }) });
        },
      },
    );
  });
  // Before the bubbles' own effects: whoever comes first is told how it ends.
  useLayoutEffect(() => {
    for (const item of items) send(item);
  }, [items]);
  return null;
}
