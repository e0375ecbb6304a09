import { PAGE } from '@mirvela/ui/src/basics';
import { Text, ThemeProvider, useTheme } from '@mirvela/ui/src/theme';
import { ScrollView } from 'react-native';
import { Buttons } from './Buttons';
import { Choices } from './Choices';
import { Displays } from './Displays';
import { Presses } from './Presses';
import { Sections } from './Sections';
import { Steppers } from './Steppers';
import { Strips } from './Strips';
import { Updates } from './Updates';

const level = { 'aria-level': 1 };

function Page() {
  const { tokens } = useTheme();
  return (
    <ScrollView
      role="main"
      style={{ backgroundColor: tokens.BACKGROUND.CANVAS }}
      contentContainerStyle={{ padding: PAGE.PADDING.HORIZONTAL, gap: 32 }}
    >
      <Text role="heading" {...level}>
        basics
      </Text>
      <Presses />
      <Buttons />
      <Choices />
      <Steppers />
      <Sections />
      <Strips />
      <Updates />
      <Displays />
    </ScrollView>
  );
}

export default function Basics() {
  return (
    <ThemeProvider>
      <Page />
    </ThemeProvider>
  );
}
