import { PAGE } from '@mirvela/ui/src/basics';
import { ThemeProvider, useTheme } from '@mirvela/ui/src/theme';
import { ScrollView } from 'react-native';
import { Buttons } from './Buttons';
import { Choices } from './Choices';
import { Displays } from './Displays';
import { Presses } from './Presses';

function Page() {
  const { tokens } = useTheme();
  return (
    <ScrollView
      role="main"
      style={{ backgroundColor: tokens.BACKGROUND.CANVAS }}
      contentContainerStyle={{ padding: PAGE.PADDING.HORIZONTAL, gap: 32 }}
    >
      <Presses />
      <Buttons />
      <Choices />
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
