import { useHomeQuery } from '@mirvela/data/src/cycle/home';
import type { DaySymptomRecord } from '@mirvela/data/src/cycle/types';
import { Text } from '@mirvela/ui/src/theme/Text';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { SymptomSelector } from '../calendar/symptoms/SymptomSelector';
import { SessionProvider } from './SessionProvider';

function SymptomGroups() {
  const { tokens } = useTheme();
  const { data: home } = useHomeQuery();
  const [record, setRecord] = useState<DaySymptomRecord>({ sleepCondition: ['1'] });
  return (
    <ScrollView
      role="main"
      style={{ backgroundColor: tokens.BACKGROUND.CANVAS }}
      contentContainerStyle={styles.page}
    >
      <Text testID="record">{JSON.stringify(record)}</Text>
      {home?.homepage.symptoms?.map((group) => (
        <SymptomSelector
          key={group.id}
          item={group}
          currentSymptoms={record}
          setCurrentSymptoms={setRecord}
        />
      ))}
    </ScrollView>
  );
}

/** Demo page of `SymptomSelector`. The app's screens don't use it: they show each group of symptoms as a card. */
export default function SymptomSelectorDemo() {
  return (
    <ThemeProvider>
      <SessionProvider>
        <SymptomGroups />
      </SessionProvider>
    </ThemeProvider>
  );
}

const styles = StyleSheet.create({ page: { gap: 8, paddingVertical: 16 } });
