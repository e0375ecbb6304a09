import { useEffect, useState } from 'react';

/** A picture that takes longer counts as failed until it comes. */
const STALL = 8000;

export type PictureState = { attempt: number; status?: 'loaded' | 'failed' };

const FRESH: PictureState = { attempt: 0 };

/** What has become of the slides' pictures, by slide. The one in front is watched. */
export function usePictures(front: string) {
  const [pictures, setPictures] = useState<Record<string, PictureState>>({});
  const pictureOf = (slide: string) => pictures[slide] ?? FRESH;
  const { attempt, status } = pictureOf(front);
  const isLoaded = status === 'loaded';

  const mark = (slide: string, status: PictureState['status']) =>
    setPictures((all) => ({ ...all, [slide]: { ...(all[slide] ?? FRESH), status } }));
  const retry = (slide: string) =>
    setPictures((all) => ({ ...all, [slide]: { attempt: (all[slide]?.attempt ?? 0) + 1 } }));

  // One that failed ahead of its time gets another chance in front.
  const [watched, setWatched] = useState(front);
  if (watched !== front) {
    setWatched(front);
    if (status === 'failed') retry(front);
  }

  useEffect(() => {
    if (isLoaded) return;
    const timer = setTimeout(mark, STALL, front, 'failed');
    return () => clearTimeout(timer);
  }, [front, attempt, isLoaded]);

  return { pictureOf, mark, retry, isLoaded };
}
