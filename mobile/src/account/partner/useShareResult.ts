import { isWeb } from '@mirvela/core';
import { shareFile } from '@mirvela/core/src/device/share';
import { useRef, useState } from 'react';

async function load(address: string) {
  const answer = await fetch(address);
  if (answer.ok) return new File([await answer.blob()], 'partner-quiz-result.jpg', { type: 'image/jpeg' });
  console.error('Failed to fetch the image');
  return undefined;
}

/** Shares a picture in its full size, in browsers alone. */
export function useShareResult(picture: string | undefined) {
  const [isSharing, setSharing] = useState(false);
  // A browser lets a page share only shortly after a press. What came too late for one is there for the next.
  const loaded = useRef<{ address: string; file: File }>(undefined);

  const shareResult = async () => {
    if (!isWeb || !picture) return;
    setSharing(true);
    try {
      const kept = loaded.current?.address === picture ? loaded.current.file : undefined;
      const file = kept ?? (await load(picture));
      if (file) {
        loaded.current = { address: picture, file };
        if (!(await shareFile(file))) console.error('Web Share API is not supported in this browser.');
      }
    } catch (failure) {
      console.error('Error sharing the image:', failure);
    }
    setSharing(false);
  };
  return { isSharing, shareResult };
}
