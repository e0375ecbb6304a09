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
import { createStartupStack, type StartupDestination, saveNavigationState } from './startupStack';
import { useSessionServices } from './useSessionServices';

const isStartupErrorScreen = (route?: { name: string }) => route?.name === PAGES.NO_INTERNET.COMPONENT;
/**
 * The tab navigator itself has no path. Normally one of its tabs is the focused route. The navigator itself is focused
 * only while its tabs are loading or if they couldn't be loaded.
 */
const hasUrlPath = (route?: { name: string }) =>
  !isStartupErrorScreen(route) && route?.name !== PAGES.MAIN_TAB.COMPONENT;

const linking = {
  ...LINKING,
  subscribe: subscribeToLinks,
  getStateFromPath: createStackFromPath as typeof getStateFromPath,
  // If the screen has no path, keep the current URL. After a startup error, a restart can then open the requested
  // screen.
  getPathFromState: ((state, config) =>
    hasUrlPath(findFocusedRoute(state))
      ? getPathFromState(state, config)
      : getAddressBarPath()) as typeof getPathFromState,
};

function useNavigationTheme() {
  const { theme, tokens } = useTheme();
  return useMemo(() => {
    const dark = theme === Theme.Dark;
    const baseTheme = dark ? DarkTheme : DefaultTheme;
    const colors = {
      primary: tokens.PRIMARY.REGULAR,
      background: tokens.BACKGROUND.CANVAS,
      card: tokens.BACKGROUND.SURFACE,
      text: tokens.TEXT.DARK,
      border: tokens.DIVIDER,
      notification: tokens.SEMANTIC.ERROR.REGULAR,
    };
    return { ...baseTheme, dark, colors };
  }, [theme, tokens]);
}

/** Initializes the API clients and shows the splash until the first screen is known. Then it renders the screens. */
export function Navigator({ children }: { children?: ReactNode }) {
  const { tokens } = useTheme();
  const insets = useSafeAreaInsets();
  const theme = useNavigationTheme();
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'NAVIGATOR' });
  const [areApiClientsReady, setAreApiClientsReady] = useState(false);
  const [initialState, setInitialState] = useState<InitialState>();

  useEffect(() => {
    initializeApiClients().finally(() => setAreApiClientsReady(true));
  }, []);
  async function openFirstScreen(destination: StartupDestination, message?: string) {
    const startupState = await createStartupStack(destination, message);
    setInitialState((currentState) => currentState ?? startupState);
  }
  useGlobalEvent(GlobalEvents.Restart, () => setInitialState(undefined));
  useSessionServices(areApiClientsReady, initialState !== undefined);

  // Save the navigation state for a reload. Don't use `getRootState()`: it lacks the selected tab while the tabs are
  // loading.
  useEffect(() => {
    if (!isWeb) return;
    return subscribeToScreenChanges(() => {
      if (!isStartupErrorScreen(navigationRef.getCurrentRoute()))
        saveNavigationState(navigationRef.getState());
    });
  }, []);

  const padding = { paddingTop: insets.top, paddingBottom: isWeb ? 0 : insets.bottom };
  return (
    <View style={[styles.page, padding, { backgroundColor: tokens.BACKGROUND.CANVAS }]}>
      <StatusBar />
      {children}
      {!initialState && (areApiClientsReady ? <Splash onEnd={openFirstScreen} /> : <SplashContent />)}
      {initialState && (
        <NavigationContainer
          ref={navigationRef}
          linking={linking}
          initialState={initialState}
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
