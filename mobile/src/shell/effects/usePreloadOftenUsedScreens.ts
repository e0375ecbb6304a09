import { PAGES } from '@mirvela/navigation';
import { useEffect } from 'react';
import { preloadScreen } from '../../common/lazyScreen';
import { screens } from '../../screens';

/** Gives the first screen time to load its own code and data first. */
const PRELOAD_DELAY_MS = 2000;

const OFTEN_USED_SCREENS: string[] = [PAGES.PROFILE.COMPONENT, PAGES.ANALYSIS.COMPONENT];

/** Preloads the code of screens that the user often opens from the first screen, so that they open without delay. */
export function usePreloadOftenUsedScreens(isEnabled: boolean) {
  useEffect(() => {
    if (!isEnabled) return;
    const timer = setTimeout(() => {
      // Ignore errors: if the download fails, opening the screen starts it again.
      for (const screen of screens)
        if (OFTEN_USED_SCREENS.includes(screen.name)) preloadScreen(screen).catch(() => undefined);
    }, PRELOAD_DELAY_MS);
    return () => clearTimeout(timer);
  }, [isEnabled]);
}
