import { showToast } from '@mirvela/core';
import { useAccount } from '@mirvela/data/src/account/useAccount';
import { getErrorMessage } from '@mirvela/data/src/errors/errors';
import { Namespace, type ScreenTitle, useLanguage } from '@mirvela/i18n';
import { navigationRef, PAGES, type PageName, pushTo } from '@mirvela/navigation';
import { NavigationRouteContext } from '@react-navigation/native';
import { useContext } from 'react';

/** Long enough to read it and to press. */
const DURATION = 8000;

type Route = { name: string; params?: object };
const addressOf = ({ name, params }: Route) =>
  JSON.stringify([name, ...Object.entries(params ?? {}).map(([key, value]) => [key, String(value)])]);

/** Has the message of a failed save name the form around a component, and lead there, unless she sees it. */
export function useSaveErrorToast() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'NAVIGATOR.TITLES' });
  const { isSameAccount } = useAccount();
  const route: Route | undefined = useContext(NavigationRouteContext);
  return (failure: unknown) => {
    const text = getErrorMessage(failure);
    const inFront = navigationRef.getCurrentRoute();
    if (!text || !route || !isSameAccount() || (inFront && addressOf(inFront) === addressOf(route))) return;
    const title = Object.entries(PAGES).find(([, { COMPONENT }]) => COMPONENT === route.name)?.[0];
    showToast({
      text,
      duration: DURATION,
      action: {
        label: t(title as ScreenTitle),
        // On top: beneath may lie what she is writing by now.
        onPress: () => pushTo(route.name as PageName, route.params as never),
      },
    });
  };
}
