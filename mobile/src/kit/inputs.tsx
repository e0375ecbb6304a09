import { Button, PAGE } from '@mirvela/ui/src/basics';
import { Text, ThemeProvider, useTheme } from '@mirvela/ui/src/theme';
import { NavigationContainer, useNavigation } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import type { ReactNode } from 'react';
import { ScrollView } from 'react-native';
import { Clocks } from './inputs/Clocks';
import { Fields } from './inputs/Fields';
import { Filters } from './inputs/Filters';
import { Searches } from './inputs/Searches';
import { Wheels } from './inputs/Wheels';

const Stack = createNativeStackNavigator();
const LINKING = {
  prefixes: [],
  config: { screens: { Pieces: 'kit/inputs', Next: 'kit/inputs/next' } },
};
const level = { 'aria-level': 1 };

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
  <Screen title="inputs">
    <Searches />
    <Fields />
    <Filters />
    <Wheels />
    <Clocks />
  </Screen>
);

function Next() {
  const navigation = useNavigation();
  return (
    <Screen title="next">
      <Button label="بازگشت" onPress={navigation.goBack} />
    </Screen>
  );
}

function Screen({ title, children }: { title: string; children: ReactNode }) {
  const { tokens } = useTheme();
  return (
    <ScrollView
      role="main"
      style={{ backgroundColor: tokens.BACKGROUND.CANVAS }}
      contentContainerStyle={{ padding: PAGE.PADDING.HORIZONTAL, gap: 32 }}
    >
      <Text role="heading" {...level}>
        {title}
      </Text>
      {children}
    </ScrollView>
  );
}
