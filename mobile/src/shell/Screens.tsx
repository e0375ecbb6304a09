import { isWeb, MAX_CONTAINER_WIDTH } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { PAGES, SINGLE_INSTANCE_PAGES } from '@mirvela/navigation';
import { RestoreFocusOnUnmount } from '@mirvela/ui/src/basics/RestoreFocusOnUnmount';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { lazyScreen, screenLayout } from '../common/lazyScreen';
import { screens } from '../screens';

const Stack = createNativeStackNavigator();
const components = screens.map((screen) => ({ ...screen, component: lazyScreen(screen) }));

/** On a wide window the screens keep to its middle, and so do the shadows of their bars. */
const column = {
  width: '100%',
  maxWidth: MAX_CONTAINER_WIDTH,
  marginHorizontal: 'auto',
  ...(isWeb && { overflow: 'clip' as 'hidden' }),
} as const;

/** All screens. They draw their own headers. */
export function Screens() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'NAVIGATOR.TITLES' });
  return (
    <Stack.Navigator
      initialRouteName={PAGES.MAIN_TAB.COMPONENT}
      // Since iOS 26 a swipe goes back from anywhere. Here it turns months and pictures: only the edge leads back.
      screenOptions={{ headerShown: false, contentStyle: column, fullScreenGestureEnabled: false }}
      screenLayout={({ children }) => (
        <>
          <RestoreFocusOnUnmount />
          {screenLayout({ children })}
        </>
      )}
    >
      {components.map(({ name, title, component, options }) => (
        <Stack.Screen
          key={name}
          name={name}
          component={component}
          getId={
            name in SINGLE_INSTANCE_PAGES
              ? ({ params }) => String(params?.[SINGLE_INSTANCE_PAGES[name] as keyof typeof params])
              : undefined
          }
          options={{ ...options, title: title && t(title) }}
        />
      ))}
    </Stack.Navigator>
  );
}
