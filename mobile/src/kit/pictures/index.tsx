import { Button, PAGE } from '@mirvela/ui/src/basics';
import { Text, ThemeProvider, useTheme } from '@mirvela/ui/src/theme';
import { useState } from 'react';
import { ScrollView } from 'react-native';
import { Loading } from './Loading';
import { LongList } from './LongList';
import { Rows } from './Rows';
import { Values } from './Values';

const level = { 'aria-level': 1 };

function Page() {
  const { tokens } = useTheme();
  const [showsList, setShowsList] = useState(false);
  if (showsList) return <LongList onLeave={() => setShowsList(false)} />;
  return (
    <ScrollView
      role="main"
      style={{ backgroundColor: tokens.BACKGROUND.CANVAS }}
      contentContainerStyle={{ padding: PAGE.PADDING.HORIZONTAL, gap: 32 }}
    >
      <Text role="heading" {...level}>
        pictures
      </Text>
      <Button label="هزار ردیف" onPress={() => setShowsList(true)} />
      <Loading />
      <Values />
      <Rows />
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
