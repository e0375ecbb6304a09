import { resizeImage } from '@mirvela/ui/src/media/resizeImage';
import { useMemo } from 'react';
import { Image } from 'react-native';

/** What was asked for, by address: a list that comes in another order fetches nothing twice. */
const asked = new Map<string, Promise<void>>();

async function fetchPicture(address: string) {
  try {
    await Image.prefetch(address);
  } catch (failure) {
    asked.delete(address);
    console.warn('Image prefetch failed:', failure);
  }
}

function prefetch(url: string, width: number): Promise<void> {
  if (!/^http/.test(url)) return Promise.resolve();
  const address = resizeImage(url, { width });
  const coming = asked.get(address) ?? fetchPicture(address);
  asked.set(address, coming);
  return coming;
}

/** Puts pictures of a width into the device's cache. A failure holds nobody up. */
export const useImagePrefetching = (width: number) =>
  useMemo(() => {
    const prefetchImage = (url: string) => prefetch(url, width);
    return {
      prefetchImage,
      prefetchMultiple: (urls: string[]) => Promise.all(urls.map(prefetchImage)),
    };
  }, [width]);
