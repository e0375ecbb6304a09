import { PAGES } from '@mirvela/navigation';
import { useEffect } from 'react';
import { preloadScreen } from '../../common/lazyScreen';
import { screens } from '../../screens';

/** The first screen has come to rest. */
const CALM = 2000;

const WANTED: string[] = [PAGES.PROFILE.COMPONENT, PAGES.ANALYSIS.COMPONENT];

/** Her account and her insights are a press away: their code is prefetched. */
export function useScreenPrefetch(isOpen: boolean) {
  useEffect(() => {
    if (!isOpen) return;
    const waiting = setTimeout(() => {
      // What gets lost on the way is asked for again when she goes there.
      for (const screen of screens)
        if (WANTED.includes(screen.name)) preloadScreen(screen).catch(() => undefined);
    }, CALM);
    return () => clearTimeout(waiting);
  }, [isOpen]);
}
