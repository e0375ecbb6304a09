import { followScreens, getCurrentPath, navigationRef } from '@mirvela/navigation';
import { Analytics, setCurrentScreenName } from '@mirvela/telemetry';
import { useEffect } from 'react';

/** Tells analytics and crash reports which screen is on top. */
export function useScreenViews() {
  useEffect(() => {
    let last = '';
    return followScreens(() => {
      const route = navigationRef.getCurrentRoute();
      if (!route) return;
      // A list that notes its filters in its address is still the same view.
      const view = `${route.key} ${String(getCurrentPath()).split('?')[0]}`;
      if (view === last) return;
      last = view;
      Analytics.trackScreenView(route.name, route.params as Record<string, unknown>);
      setCurrentScreenName(route.name);
    });
  }, []);
}
