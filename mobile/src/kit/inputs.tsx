import { PAGE } from '@mirvela/ui/src/basics';
import { Text, ThemeProvider, useTheme } from '@mirvela/ui/src/theme';
import { ScrollView } from 'react-native';
import { Clocks } from './inputs/Clocks';
import { Fields } from './inputs/Fields';
import { Wheels } from './inputs/Wheels';

const level = { 'aria-level': 1 };

function Pieces() {
  const { tokens } = useTheme();
  return (
    <ScrollView
      role="main"
      style={{ backgroundColor: tokens.BACKGROUND.CANVAS }}
      contentContainerStyle={{ padding: PAGE.PADDING.HORIZONTAL, gap: 32 }}
    >
      <Text role="heading" {...level}>
        inputs
      </Text>
      <Fields />
      <Wheels />
      <Clocks />
    </ScrollView>
  );
}

export default function Inputs() {
  return (
    <ThemeProvider>
      <Pieces />
    </ThemeProvider>
  );
}
