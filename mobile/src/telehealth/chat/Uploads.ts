import { uploadOnce } from '@mirvela/chat/src/files/uploads';
import type { UploadItem } from '@mirvela/chat/src/types';
import { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import { useEffectEvent, useLayoutEffect } from 'react';

type Props = {
  items: UploadItem[];
  channelId: string;
  /** Nothing will come of it: it has failed, or she has stopped it. */
  onDrop: (identifier: string) => void;
  onError: (name: string) => void;
};

/** Sends what she has chosen. The list draws only what is near, and a file must not wait until she looks at it. */
export function Uploads({ items, channelId, onDrop, onError }: Props) {
  const cache = useQueryClient();
  const send = useEffectEvent(({ data }: UploadItem) => {
    const { identifier, name } = data;
    uploadOnce(
      cache,
      { ...data, channelId },
      {
        onCancel: () => onDrop(identifier),
        onError() {
          onDrop(identifier);
          onError(name);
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
