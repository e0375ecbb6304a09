import { getCurrentPath, navigationRef, PAGES, subscribeToScreenChanges } from '@mirvela/navigation';
import { Analytics, setCurrentScreenName } from '@mirvela/telemetry';
import { useEffect } from 'react';

/** Where a code was sent and which links she opens is nobody's business. */
const UNTOLD: Record<string, string> = {
  [PAGES.VERIFY.COMPONENT]: 'data',
  [PAGES.BROWSER.COMPONENT]: 'url',
  [PAGES.BROWSER_LINK.COMPONENT]: 'url',
};

const toldParams = ({ name, params }: { name: string; params?: object }) =>
  Object.fromEntries(Object.entries(params ?? {}).filter(([key]) => key !== UNTOLD[name]));

/** Tells analytics and crash reports which screen is on top. */
export function useTrackScreenViews() {
  useEffect(() => {
    let last = '';
    return subscribeToScreenChanges(() => {
      const route = navigationRef.getCurrentRoute();
      // The frame of the tabs is no screen: one of them is about to open in it.
      if (!route || route.name === PAGES.MAIN_TAB.COMPONENT) return;
      // A list that notes its filters in its address is still the same view.
      const view = `${route.key} ${String(getCurrentPath()).split('?')[0]}`;
      if (view === last) return;
      last = view;
      Analytics.trackScreenView(route.name, toldParams(route));
      setCurrentScreenName(route.name);
    });
  }, []);
}
