import { resizeImage } from '@mirvela/ui/src/media/resizeImage';
import { useMemo } from 'react';
import { Image } from 'react-native';

/** Without this cache, each refetch of the stories would request all pictures again. */
const requestsByUrl = new Map<string, Promise<void>>();

async function fetchImage(resizedUrl: string) {
  try {
    await Image.prefetch(resizedUrl);
  } catch (error) {
    requestsByUrl.delete(resizedUrl);
    console.warn('Image prefetch failed:', error);
  }
}

function prefetch(url: string, width: number): Promise<void> {
  if (!/^http/.test(url)) return Promise.resolve();
  const resizedUrl = resizeImage(url, { width });
  const request = requestsByUrl.get(resizedUrl) ?? fetchImage(resizedUrl);
  requestsByUrl.set(resizedUrl, request);
  return request;
}

/** Preloads pictures in the given width. Failed requests are only logged, so callers needn't handle errors. */
export const useImagePrefetching = (width: number) =>
  useMemo(() => {
    const prefetchImage = (url: string) => prefetch(url, width);
    return {
      prefetchImage,
      prefetchMultiple: (urls: string[]) => Promise.all(urls.map(prefetchImage)),
    };
  }, [width]);
