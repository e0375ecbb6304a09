import { BottomSheetProvider, OverlayHost } from '@mirvela/ui/src/overlay/hosts';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { Toast } from '@mirvela/ui/src/toast/Toast';
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { DemoPage } from './DemoPage';
import { Modals } from './overlays/Modals';
import { NextScreenContent } from './overlays/NextScreenContent';
import { Selects } from './overlays/Selects';
import { Sheets } from './overlays/Sheets';
import { Toasts } from './overlays/Toasts';

const Stack = createNativeStackNavigator();

/**
 * Nests the overlay providers in the same order as the app. Two screens show what an overlay does during navigation.
 */
export default function Overlays() {
  return (
    <ThemeProvider>
      <BottomSheetProvider>
        <Toast.Provider>
          <NavigationContainer>
            <Stack.Navigator screenOptions={{ headerShown: false }}>
              <Stack.Screen name="Overlays" component={OverlaysScreen} />
              <Stack.Screen name="Next" component={NextScreen} />
            </Stack.Navigator>
          </NavigationContainer>
        </Toast.Provider>
      </BottomSheetProvider>
    </ThemeProvider>
  );
}

const OverlaysScreen = () => (
  <OverlayHost>
    <DemoPage title="overlays">
      <Toasts />
      <Modals />
      <Sheets />
      <Selects />
    </DemoPage>
  </OverlayHost>
);

const NextScreen = () => (
  <OverlayHost>
    <DemoPage title="next">
      <NextScreenContent />
    </DemoPage>
  </OverlayHost>
);
