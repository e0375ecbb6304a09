import { getCurrentPath, navigationRef, onScreenChange, PAGES } from '@mirvela/navigation';
import { Analytics, setCurrentScreenName } from '@mirvela/telemetry';
import { useEffect } from 'react';

/** The number or address to which a code was sent is nobody's business. */
function toldParams({ name, params }: { name: string; params?: object }): Record<string, unknown> {
  const { data, ...others } = { ...params } as Record<string, unknown>;
  return name === PAGES.VERIFY.COMPONENT ? others : { ...params };
}

/** Tells analytics and crash reports which screen is on top. */
export function useScreenViews() {
  useEffect(() => {
    let last = '';
    return onScreenChange(() => {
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
