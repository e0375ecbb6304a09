import { useEffect } from 'react';
import { preloadScreen } from '../../common/lazyScreen';
import { loadQuestionScreen } from '../loadQuestionScreen';

/** Waits until the list has rendered, so that the download doesn't slow it down. */
const PREFETCH_DELAY_MS = 1000;

/** Downloads the code of the question screen while a question list is open, so that the screen opens without delay. */
export function usePreloadQuestionScreen() {
  useEffect(() => {
    // Ignore errors: the code is requested again when the user opens a question.
    const timer = setTimeout(
      () => preloadScreen({ load: loadQuestionScreen }).catch(() => undefined),
      PREFETCH_DELAY_MS,
    );
    return () => clearTimeout(timer);
  }, []);
}
