import { getCurrentPath, navigationRef, PAGES, subscribeToScreenChanges } from '@mirvela/navigation';
import { Analytics, setCurrentScreenName } from '@mirvela/telemetry';
import { useEffect } from 'react';

/** Parameters that analytics must not receive: where a sign-in code was sent, and which links the user opens. */
const PERSONAL_PARAM_BY_SCREEN: Record<string, string> = {
  [PAGES.VERIFY.COMPONENT]: 'data',
  [PAGES.BROWSER.COMPONENT]: 'url',
  [PAGES.BROWSER_LINK.COMPONENT]: 'url',
};

const getNonPersonalParams = ({ name, params }: { name: string; params?: object }) =>
  Object.fromEntries(Object.entries(params ?? {}).filter(([key]) => key !== PERSONAL_PARAM_BY_SCREEN[name]));

/** Reports each opened screen to analytics and adds its name to crash reports. */
export function useTrackScreenViews() {
  useEffect(() => {
    let previousView = '';
    return subscribeToScreenChanges(() => {
      const route = navigationRef.getCurrentRoute();
      // Skip the tab navigator itself: one of its tabs opens next and is reported then.
      if (!route || route.name === PAGES.MAIN_TAB.COMPONENT) return;
      // Ignore the query string: lists store their filters in it, and a new filter isn't a new screen view.
      const currentView = `${route.key} ${String(getCurrentPath()).split('?')[0]}`;
      if (currentView === previousView) return;
      previousView = currentView;
      Analytics.trackScreenView(route.name, getNonPersonalParams(route));
      setCurrentScreenName(route.name);
    });
  }, []);
}
