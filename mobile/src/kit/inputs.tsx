import { Button } from '@mirvela/ui/src/basics/Button';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { NavigationContainer, useNavigation } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { Clocks } from './inputs/Clocks';
import { Fields } from './inputs/Fields';
import { Filters } from './inputs/Filters';
import { Searches } from './inputs/Searches';
import { Wheels } from './inputs/Wheels';
import { KitPage } from './KitPage';

const Stack = createNativeStackNavigator();
const LINKING = {
  prefixes: [],
  config: { screens: { Pieces: 'kit/inputs', Next: 'kit/inputs/next' } },
};

/** In a navigator with addresses, where the filters live. */
export default function Inputs() {
  return (
    <ThemeProvider>
      <NavigationContainer linking={LINKING}>
        <Stack.Navigator screenOptions={{ headerShown: false }}>
          <Stack.Screen name="Pieces" component={Pieces} />
          <Stack.Screen name="Next" component={Next} />
        </Stack.Navigator>
      </NavigationContainer>
    </ThemeProvider>
  );
}

const Pieces = () => (
  <KitPage title="inputs">
    <Searches />
    <Fields />
    <Filters />
    <Wheels />
    <Clocks />
  </KitPage>
);

function Next() {
  const navigation = useNavigation();
  return (
    <KitPage title="next">
      <Button label="بازگشت" onPress={navigation.goBack} />
    </KitPage>
  );
}
