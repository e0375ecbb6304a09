import { useEffect, useState } from 'react';

/** Milliseconds after which a picture counts as failed. If it loads later, it is still shown. */
const PICTURE_TIMEOUT_MS = 8000;

export type PictureState = { retryCount: number; status?: 'loaded' | 'failed' };

const INITIAL_STATE: PictureState = { retryCount: 0 };

/** Tracks which pictures have loaded or failed, by the key of their slide. Only the current slide has a timeout. */
export function usePictureLoadingStates(currentSlideKey: string) {
  const [pictures, setPictures] = useState<Record<string, PictureState>>({});
  const getPictureState = (slideKey: string) => pictures[slideKey] ?? INITIAL_STATE;
  const { retryCount, status } = getPictureState(currentSlideKey);
  const isPictureLoaded = status === 'loaded';

  const setPictureStatus = (slideKey: string, status: PictureState['status']) =>
    setPictures((latest) => ({ ...latest, [slideKey]: { ...(latest[slideKey] ?? INITIAL_STATE), status } }));
  const retryPicture = (slideKey: string) =>
    setPictures((latest) => ({
      ...latest,
      [slideKey]: { retryCount: (latest[slideKey]?.retryCount ?? 0) + 1 },
    }));

  // If a picture couldn't be preloaded, retry it when its slide is shown.
  const [previousSlideKey, setPreviousSlideKey] = useState(currentSlideKey);
  if (previousSlideKey !== currentSlideKey) {
    setPreviousSlideKey(currentSlideKey);
    if (status === 'failed') retryPicture(currentSlideKey);
  }

  useEffect(() => {
    if (isPictureLoaded) return;
    const timer = setTimeout(setPictureStatus, PICTURE_TIMEOUT_MS, currentSlideKey, 'failed');
    return () => clearTimeout(timer);
  }, [currentSlideKey, retryCount, isPictureLoaded]);

  return { getPictureState, setPictureStatus, retryPicture, isPictureLoaded };
}
