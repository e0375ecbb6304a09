import { PAGE } from '@mirvela/ui/src/basics';
import { Text, ThemeProvider, useTheme } from '@mirvela/ui/src/theme';
import { ScrollView } from 'react-native';
import { Loading } from './Loading';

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
        pictures
      </Text>
      <Loading />
    </ScrollView>
  );
}

export default function Pictures() {
  return (
    <ThemeProvider>
      <Page />
    </ThemeProvider>
  );
}
