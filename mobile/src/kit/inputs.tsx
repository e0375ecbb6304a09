/*
 * Puts the input examples into a stack of two screens with URLs: the examples at kit/inputs and a
 * second page at kit/inputs/next. A button in `ListFilters` opens the second page and the button
 * there goes back, so one can leave the filters and return to them.
 */
import { Button } from '@mirvela/ui/src/basics/Button';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { NavigationContainer, useNavigation } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { DemoPage } from './DemoPage';
import { ListFilters } from './inputs/ListFilters';
import { SearchInputs } from './inputs/SearchInputs';
import { TextFields } from './inputs/TextFields';
import { Timers } from './inputs/Timers';
import { WheelPickers } from './inputs/WheelPickers';

const Stack = createNativeStackNavigator();
/**
 * The keys must equal the names of the stack's screens. 'Next' is also the name that `ListFilters`
 * passes to `navigate`.
 */
const LINKING = {
  prefixes: [],
  config: { screens: { Examples: 'kit/inputs', Next: 'kit/inputs/next' } },
};

/** Needs React Navigation with URLs, because `ListFilters` stores its filters in the URL. */
export default function Inputs() {
  return (
    <ThemeProvider>
      <NavigationContainer linking={LINKING}>
        <Stack.Navigator screenOptions={{ headerShown: false }}>
          <Stack.Screen name="Examples" component={Examples} />
          <Stack.Screen name="Next" component={NextScreen} />
        </Stack.Navigator>
      </NavigationContainer>
    </ThemeProvider>
  );
}

/**
 * Defined after `Inputs`, which works because `Inputs` reads it when rendering, after the module
 * has been evaluated.
 */
const Examples = () => (
  <DemoPage title="inputs">
    <SearchInputs />
    <TextFields />
    <ListFilters />
    <WheelPickers />
    <Timers />
  </DemoPage>
);

function NextScreen() {
  const navigation = useNavigation();
  return (
    <DemoPage title="next">
      <Button label="بازگشت" onPress={navigation.goBack} />
    </DemoPage>
  );
}
