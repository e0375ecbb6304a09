import { GlobalEvents, isWeb, PushNotification, useGlobalEvent } from '@mirvela/core';
import { LinkType, store } from '@mirvela/data';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { InitialRouteName, LINKING, navigationRef, PAGES, type PageName } from '@mirvela/navigation';
import { crashlyticsRoutingInstrumentation } from '@mirvela/telemetry';
import { Theme, useTheme } from '@mirvela/ui';
import { StatusBar } from '@mirvela/ui/src/basics';
import {
  DarkTheme,
  DefaultTheme,
  getPathFromState,
  type InitialState,
  NavigationContainer,
} from '@react-navigation/native';
import { type ReactNode, useEffect, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { getLaunchAddress } from './launch';
import { Screens } from './Screens';
import { Splash } from './Splash';
import { startClients } from './start';
import { useSessionEffects } from './useSessionEffects';
import { forgetFailedStart, keepState, restoredState } from './webState';

const NO_INTERNET = PAGES.NO_INTERNET.COMPONENT;

/** On phones: the screen of the link or of the notification that opened the app. */
async function getInitialURL(): Promise<string | null> {
  // After a sign-in the wanted screen opens by itself.
  if (store.getState().router.callbackUrl) return null;
  const address = await getLaunchAddress();
  if (address) return address;
  const link = await PushNotification.getInitialNotification();
  return link?.type === LinkType.InApp ? `${LINKING.prefixes[0]}${link.url.replace(/^\//, '')}` : null;
}

const linking = {
  ...LINKING,
  getInitialURL,
  // A failure's text belongs on the screen, not into the address.
  getPathFromState: ((state, config) => {
    const top = state.routes[state.index ?? state.routes.length - 1];
    return top?.name === NO_INTERNET ? PAGES.NO_INTERNET.PATH : getPathFromState(state, config);
  }) as typeof getPathFromState,
};

/** The stack that opens. Without one the address decides. */
type Opening = { state?: InitialState };

function openingOf(screen: PageName | typeof InitialRouteName.Initialized, message = ''): Opening {
  if (screen !== InitialRouteName.Initialized) {
    // Only this screen, whatever address the app was opened with.
    const params = screen === NO_INTERNET ? { errorMsg: message } : undefined;
    return { state: { routes: [{ name: screen, params }] } };
  }
  if (!isWeb) return {};
  forgetFailedStart();
  return { state: restoredState(window.location.pathname + window.location.search) };
}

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
  const [opening, setOpening] = useState<Opening>();

  useEffect(() => {
    startClients().finally(() => setReady(true));
  }, []);
  useGlobalEvent(GlobalEvents.Restart, () => setOpening(undefined));
  useSessionEffects(ready, opening !== undefined);

  useEffect(() => {
    if (!isWeb) return;
    const keep = () => keepState(navigationRef.getRootState());
    const stops = [navigationRef.addListener('ready', keep), navigationRef.addListener('state', keep)];
    return () => {
      for (const stop of stops) stop();
    };
  }, []);

  const padding = { paddingTop: insets.top, paddingBottom: isWeb ? 0 : insets.bottom };
  return (
    <View style={[styles.page, padding, { backgroundColor: tokens.BACKGROUND.CANVAS }]}>
      <StatusBar />
      {children}
      {!opening && ready && (
        <Splash onEnd={(screen, message) => setOpening((chosen) => chosen ?? openingOf(screen, message))} />
      )}
      {opening && (
        <NavigationContainer
          ref={navigationRef}
          linking={linking}
          initialState={opening.state}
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
