import { isWeb, MAX_CONTAINER_WIDTH } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { ID_PARAMS_OF_UNIQUE_SCREENS, PAGES } from '@mirvela/navigation';
import { RestoreFocusOnUnmount } from '@mirvela/ui/src/basics/RestoreFocusOnUnmount';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { lazyScreen, screenLayout } from '../common/lazyScreen';
import { screens } from '../screens';

const Stack = createNativeStackNavigator();
const stackScreens = screens.map((screen) => ({ ...screen, component: lazyScreen(screen) }));

/**
 * In wide windows, screens stay in a centred column. Without `clip`, the shadows of their bars would extend beyond it.
 */
const centredColumn = {
  width: '100%',
  maxWidth: MAX_CONTAINER_WIDTH,
  marginHorizontal: 'auto',
  ...(isWeb && { overflow: 'clip' as 'hidden' }),
} as const;

/** The stack navigator with all screens. Its own header is off, because each screen renders one. */
export function Screens() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'NAVIGATOR.TITLES' });
  return (
    <Stack.Navigator
      initialRouteName={PAGES.MAIN_TAB.COMPONENT}
      // Since iOS 26, a swipe anywhere on the screen goes back. Limit this to the edge: other swipes change months or
      // pictures.
      screenOptions={{ headerShown: false, contentStyle: centredColumn, fullScreenGestureEnabled: false }}
      screenLayout={({ children }) => (
        <>
          <RestoreFocusOnUnmount />
          {screenLayout({ children })}
        </>
      )}
    >
      {stackScreens.map(({ name, title, component, options }) => (
        <Stack.Screen
          key={name}
          name={name}
          component={component}
          getId={
            name in ID_PARAMS_OF_UNIQUE_SCREENS
              ? ({ params }) => String(params?.[ID_PARAMS_OF_UNIQUE_SCREENS[name] as keyof typeof params])
              : undefined
          }
          options={{ ...options, title: title && t(title) }}
        />
      ))}
    </Stack.Navigator>
  );
}
