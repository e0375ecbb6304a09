import { useEffect, useState } from 'react';

/** Milliseconds after which a picture counts as failed. If it loads later, it is still shown. */
const PICTURE_TIMEOUT = 8000;

export type PictureState = { attempt: number; status?: 'loaded' | 'failed' };

const INITIAL_STATE: PictureState = { attempt: 0 };

/** Tracks which pictures have loaded or failed, by the key of their slide. Only the current slide has a timeout. */
export function usePictures(currentSlide: string) {
  const [pictures, setPictures] = useState<Record<string, PictureState>>({});
  const getPictureState = (slide: string) => pictures[slide] ?? INITIAL_STATE;
  const { attempt, status } = getPictureState(currentSlide);
  const isLoaded = status === 'loaded';

  const setPictureStatus = (slide: string, status: PictureState['status']) =>
    setPictures((latest) => ({ ...latest, [slide]: { ...(latest[slide] ?? INITIAL_STATE), status } }));
  const retryPicture = (slide: string) =>
    setPictures((latest) => ({ ...latest, [slide]: { attempt: (latest[slide]?.attempt ?? 0) + 1 } }));

  // If a picture couldn't be preloaded, retry it when its slide is shown.
  const [previousSlide, setPreviousSlide] = useState(currentSlide);
  if (previousSlide !== currentSlide) {
    setPreviousSlide(currentSlide);
    if (status === 'failed') retryPicture(currentSlide);
  }

  useEffect(() => {
    if (isLoaded) return;
    const timer = setTimeout(setPictureStatus, PICTURE_TIMEOUT, currentSlide, 'failed');
    return () => clearTimeout(timer);
  }, [currentSlide, attempt, isLoaded]);

  return { getPictureState, setPictureStatus, retryPicture, isLoaded };
}
