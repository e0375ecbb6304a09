import { GlobalEvents, isWeb, useGlobalEvent } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import {
  createStackFromPath,
  LINKING,
  navigationRef,
  PAGES,
  subscribeToScreenChanges,
} from '@mirvela/navigation';
import { crashlyticsRoutingInstrumentation } from '@mirvela/telemetry';
import { StatusBar } from '@mirvela/ui/src/basics/StatusBar';
import { Theme } from '@mirvela/ui/src/theme/preference';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import {
  DarkTheme,
  DefaultTheme,
  findFocusedRoute,
  getPathFromState,
  type getStateFromPath,
  type InitialState,
  NavigationContainer,
} from '@react-navigation/native';
import { type ReactNode, useEffect, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { getAddressBarPath, subscribeToLinks } from './launch';
import { Screens } from './Screens';
import { Splash, SplashContent } from './Splash';
import { initializeApiClients } from './start';
import { getStartupStack, type StartupResult, saveNavigationState } from './startupStack';
import { useSessionEffects } from './useSessionEffects';

const isFailure = (route?: { name: string }) => route?.name === PAGES.NO_INTERNET.COMPONENT;
/** Tabs that can't be drawn have no address either. */
const hasAddress = (route?: { name: string }) =>
  !isFailure(route) && route?.name !== PAGES.MAIN_TAB.COMPONENT;

const linking = {
  ...LINKING,
  subscribe: subscribeToLinks,
  getStateFromPath: createStackFromPath as typeof getStateFromPath,
  // The address that she came with outlives a failure: the next start opens it.
  getPathFromState: ((state, config) =>
    hasAddress(findFocusedRoute(state))
      ? getPathFromState(state, config)
      : getAddressBarPath()) as typeof getPathFromState,
};

function useNavigationTheme() {
  const { theme, tokens } = useTheme();
  return useMemo(() => {
    const dark = theme === Theme.Dark;
    const base = dark ? DarkTheme : DefaultTheme;
    const colors = {
      primary: tokens.PRIMARY.REGULAR,
      background: tokens.BACKGROUND.CANVAS,
      card: tokens.BACKGROUND.SURFACE,
      text: tokens.TEXT.DARK,
      border: tokens.DIVIDER,
      notification: tokens.SEMANTIC.ERROR.REGULAR,
    };
    return { ...base, dark, colors };
  }, [theme, tokens]);
}

/** Starts the clients, lets the splash choose the first screen, and holds all screens from then on. */
export function Navigator({ children }: { children?: ReactNode }) {
  const { tokens } = useTheme();
  const insets = useSafeAreaInsets();
  const theme = useNavigationTheme();
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'NAVIGATOR' });
  const [ready, setReady] = useState(false);
  const [opening, setOpening] = useState<InitialState>();

  useEffect(() => {
    initializeApiClients().finally(() => setReady(true));
  }, []);
  async function open(outcome: StartupResult, message?: string) {
    const stack = await getStartupStack(outcome, message);
    setOpening((chosen) => chosen ?? stack);
  }
  useGlobalEvent(GlobalEvents.Restart, () => setOpening(undefined));
  useSessionEffects(ready, opening !== undefined);

  // Not the root state: that one leaves out which tab lies beneath as long as the tabs themselves are loading.
  useEffect(() => {
    if (!isWeb) return;
    return subscribeToScreenChanges(() => {
      if (!isFailure(navigationRef.getCurrentRoute())) saveNavigationState(navigationRef.getState());
    });
  }, []);

  const padding = { paddingTop: insets.top, paddingBottom: isWeb ? 0 : insets.bottom };
  return (
    <View style={[styles.page, padding, { backgroundColor: tokens.BACKGROUND.CANVAS }]}>
      <StatusBar />
      {children}
      {!opening && (ready ? <Splash onEnd={open} /> : <SplashContent />)}
      {opening && (
        <NavigationContainer
          ref={navigationRef}
          linking={linking}
          initialState={opening}
          theme={theme}
          documentTitle={{
            formatter: (options, route) =>
              options?.title && route?.name ? `${t('SUFFIX')} | ${options.title}` : t('SUFFIX'),
          }}
          onReady={() => crashlyticsRoutingInstrumentation?.registerNavigationContainer(navigationRef)}
        >
          <Screens />
        </NavigationContainer>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, width: '100%', height: '100%', overflow: 'hidden' } });
