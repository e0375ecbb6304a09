/*
 * Assembles providers for theme, bottom sheets, toasts and session around a navigation container
 * with a native stack. The screen map becomes the stack's routes in its own order, so the main
 * tabs are the initial screen when the URL names no other. A gate inside the session delays the
 * whole navigation for a signed-in user until the banner query has finished.
 */
import { MAX_CONTAINER_WIDTH } from '@mirvela/core';
import { useHeaderBannerQuery } from '@mirvela/data/src/frame/banners';
import { authSelector, useAppSelector } from '@mirvela/data/src/store/store';
import { convertPagesToLinking, navigationRef, PAGES } from '@mirvela/navigation';
import { BottomSheetProvider } from '@mirvela/ui/src/overlay/hosts';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { Toast } from '@mirvela/ui/src/toast/Toast';
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import type { ReactNode } from 'react';
import { Session } from '../Session';
import { Place } from './Place';
import { Search } from './Search';
import { Failure, UnderConstruction } from './States';
import { Tabs } from './Tabs';

const Stack = createNativeStackNavigator();

/**
 * Keys come from PAGES, as does the linking config below, so route names and addresses stay in
 * step. Four of the routes share `Place`, which tells them apart by name.
 */
const SCREENS = {
  [PAGES.MAIN_TAB.COMPONENT]: Tabs,
  [PAGES.PRODUCT_SEARCH.COMPONENT]: Search,
  [PAGES.NO_INTERNET.COMPONENT]: Failure,
  [PAGES.PREGNANCY.COMPONENT]: UnderConstruction,
  [PAGES.JOIN.COMPONENT]: Place,
  [PAGES.PROFILE.COMPONENT]: Place,
  [PAGES.ADD_TO_HOME_SCREEN.COMPONENT]: Place,
  [PAGES.DOCTOR_DETAIL.COMPONENT]: Place,
};

/**
 * The auto margins centre the screen once the window is wider than the maximum. `as const` keeps
 * 'auto' and '100%' as literals, which the style types demand.
 */
const column = { width: '100%', maxWidth: MAX_CONTAINER_WIDTH, marginHorizontal: 'auto' } as const;
const linking = { prefixes: [], config: { screens: convertPagesToLinking(PAGES, 'kit/frame/') } };

/** Banners are there before any screen, as after the splash. */
function Opening({ children }: { children: ReactNode }) {
  const isSignedIn = Boolean(useAppSelector(authSelector).access);
  const { isFetched } = useHeaderBannerQuery(isSignedIn, true);
  // `isFetched` also turns true after a failed request, so an error does not keep the page blank.
  // A signed-out user passes without waiting.
  return isSignedIn && !isFetched ? null : children;
}

/** Screens in their frames, each under its own address: /kit/frame/articles. */
export default function Frame() {
  return (
    <ThemeProvider>
      <BottomSheetProvider>
        <Toast.Provider>
          <Session>
            <Opening>
              <NavigationContainer ref={navigationRef} linking={linking}>
                <Stack.Navigator screenOptions={{ headerShown: false, contentStyle: column }}>
                  {Object.entries(SCREENS).map(([name, screen]) => (
                    <Stack.Screen key={name} name={name} component={screen} />
                  ))}
                </Stack.Navigator>
              </NavigationContainer>
            </Opening>
          </Session>
        </Toast.Provider>
      </BottomSheetProvider>
    </ThemeProvider>
  );
}
