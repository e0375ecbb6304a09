import {
  useEditCalendarMutation,
  useHomeQuery,
  useInvalidateHome,
  usePregnantMutation,
  useSaveSymptomSettingMutation,
  useUpdateSymptoms,
} from '@mirvela/data/src/cycle/home';
import { reconstructSymptoms } from '@mirvela/data/src/cycle/symptoms';
import type { HomeData } from '@mirvela/data/src/cycle/types';
import { Date, DateFormat } from '@mirvela/date';
import { Text } from '@mirvela/ui/src/theme/Text';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { drawnDays } from '../../tests/drawnDays';
import { getCycleTitle } from '../cycle/model/captions';
import { buildCycles, summarize } from '../cycle/model/history';
import { Session } from './Session';

function Action({ name, onPress }: { name: string; onPress: () => void }) {
  const { tokens } = useTheme();
  return (
    <Pressable role="button" onPress={onPress} style={[styles.action, { borderColor: tokens.DIVIDER }]}>
      <Text>{name}</Text>
    </Pressable>
  );
}

/** Writes as the screens do, each for today. */
function Writes() {
  const day = Date().toFormat(DateFormat.Standard, true);
  const { invalidate } = useInvalidateHome();
  const symptoms = { mood: [2, 1], sleepCondition: [2] };
  const log = useUpdateSymptoms();
  const edit = useEditCalendarMutation();
  const mode = usePregnantMutation();
  const settings = useSaveSymptomSettingMutation();
  return (
    <View style={styles.row}>
      <Action name="Log symptoms" onPress={() => log.mutate({ [day]: symptoms })} />
      <Action name="Log bleeding" onPress={() => edit.mutate({ added: [day], deleted: [] })} />
      <Action name="Pregnant" onPress={() => mode.mutate({ pregnant: true })} />
      <Action name="Hide the note" onPress={() => settings.mutate({ inactive_symptoms: [2] })} />
      <Action name="Read again" onPress={invalidate} />
    </View>
  );
}

function Days({ home }: { home: HomeData }) {
  const { lastCycle, symptoms: groups = [] } = home.homepage;
  return Object.entries(lastCycle?.dates ?? {}).map(([key, { day, type, symptoms = {} }]) => (
    <Text key={key} testID={key}>
      {[
        `${day}. ${Date(key).toFormat(DateFormat.MonthWithDay)}`,
        getCycleTitle(lastCycle ?? undefined, key),
        ...reconstructSymptoms(groups, symptoms).map(({ parent, name }) => `${parent.name}: ${name}`),
        type,
      ].join(' · ')}
    </Text>
  ));
}

const TEN_YEARS = `${'PPPPPRRRRRROOOOORRRRRRRMMMMM'.repeat(130)}PPPPPrrrrrrooooorrrrrrrmmmmm`;

/** How long it takes to cut ten years into cycles, the first time included. */
function Speed() {
  const [times, setTimes] = useState<number[]>([]);
  const measure = () => {
    const days = drawnDays(TEN_YEARS);
    setTimes(
      Array.from({ length: 20 }, () => {
        const start = performance.now();
        buildCycles(days);
        return performance.now() - start;
      }),
    );
  };
  return (
    <View>
      <Action name="Measure ten years" onPress={measure} />
      <Text testID="times">{times.map((time) => time.toFixed(2)).join(' ')}</Text>
    </View>
  );
}

function Cycle() {
  const { data: home, error } = useHomeQuery();
  if (!home) return <Text>{error.message}</Text>;
  const { homepage, calendar } = home;
  const cycles = buildCycles(calendar.yearly);
  const complete = cycles.filter((cycle) => cycle.isComplete);
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <Text testID="state">
        {`${homepage.pregnant ? 'pregnant, ' : ''}${homepage.cycleStatus?.extendedCycle.days} days late`}
      </Text>
      <Text testID="cycles">{complete.map((cycle) => cycle.dayCount).join(' ')}</Text>
      <Text testID="logged">{summarize(cycles, calendar.yearly).symptomDayCount}</Text>
      <Text testID="groups">
        {homepage.symptoms?.flatMap(({ isActive, name }) => (isActive ? [name] : [])).join('، ')}
      </Text>
      <Writes />
      <Days home={home} />
      <Speed />
    </ScrollView>
  );
}

/** Her cycle in plain words: what the dial, the calendar and the insights are drawn from. */
export default function CyclePart() {
  return (
    <ThemeProvider>
      <Session>
        <Cycle />
      </Session>
    </ThemeProvider>
  );
}

const styles = StyleSheet.create({
  page: { padding: 16, gap: 8 },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  action: { borderWidth: 1, borderRadius: 8, padding: 12 },
});
