import { Calendar } from '@mirvela/calendar/src/Calendar';
import { DatePickerModal } from '@mirvela/calendar/src/DatePickerModal';
import { Day } from '@mirvela/calendar/src/Day';
import type { CalendarMode } from '@mirvela/calendar/src/grid/dimensions';
import type { CalendarId, DateRange } from '@mirvela/calendar/src/months';
import { Pager, type PagerHandle } from '@mirvela/calendar/src/Pager';
import { Date, DateFormat } from '@mirvela/date';
import { Button } from '@mirvela/ui/src/basics/Button';
import { BottomSheetProvider } from '@mirvela/ui/src/overlay/hosts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Toast } from '@mirvela/ui/src/toast/Toast';
import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Session } from './Session';

const MODES: CalendarMode[] = ['period', 'edit-period', 'period-select', 'day-select'];

const isSelectable = (date: Date) => date.isBefore(Date().add(5, 'day'));
const textOf = (date: Date) => date.toFormat(DateFormat.Standard, true);

function Months() {
  const { tokens } = useTheme();
  const pager = useRef<PagerHandle>(null);
  const [mode, setMode] = useState<CalendarMode>('period');
  const [type, setType] = useState<CalendarId>('jalali');
  const [today] = useState(() => Date().calendar('jalali'));
  const [range] = useState<DateRange>(() => [
    today.subtract(1, 'year').startOf('month'),
    today.add(1, 'year').endOf('month'),
  ]);
  const [center, setCenter] = useState({ year: today.year(), monthIndex: today.month(), type });
  const [selected, setSelected] = useState<Date[]>([]);
  const [told, setTold] = useState('');
  const [hasWeek, showWeek] = useState(false);

  const choose = (date: Date) => {
    const others = selected.filter((day) => textOf(day) !== textOf(date));
    const isTicked = others.length < selected.length;
    setSelected(mode === 'edit-period' ? (isTicked ? others : [...selected, date]) : [date]);
  };
  const [dayProps] = useState(() => ({
    selectableCheck: isSelectable,
    navigateToSymptoms: (date: Date) => setTold(`symptoms of ${date.format(DateFormat.Standard)}`),
  }));
  const days = { ...dayProps, onPress: choose };

  /** To the month of the other calendar in which this one begins. */
  const turnTo = (to: CalendarId) => {
    const first = Date(`${center.year}-${center.monthIndex + 1}-1`, { jalali: center.type === 'jalali' });
    const seen = first.calendar(to);
    setType(to);
    setCenter({ year: seen.year(), monthIndex: seen.month(), type: to });
    pager.current?.setAll({ type: to, year: seen.year(), monthIndex: seen.month() });
  };

  return (
    <ScrollView
      role="main"
      style={{ backgroundColor: tokens.BACKGROUND.CANVAS }}
      contentContainerStyle={styles.page}
    >
      <Text role="heading" aria-level={1} style={styles.title}>
        تقویم
      </Text>
      <View style={styles.row}>
        {MODES.map((name) => (
          <Button
            key={name}
            label={name}
            type={name === mode ? 'filled' : 'outlined'}
            onPress={() => setMode(name)}
          />
        ))}
        {(['jalali', 'gregory'] as const).map((name) => (
          <Button
            key={name}
            label={name}
            type={name === type ? 'filled' : 'outlined'}
            onPress={() => turnTo(name)}
          />
        ))}
      </View>
      <Text testID="center">{`${center.type} ${center.year} ${center.monthIndex + 1}`}</Text>
      <Text testID="told">{told || selected.map(textOf).sort().join(' ')}</Text>
      {mode === 'period' || mode === 'edit-period' ? (
        <Pager
          ref={pager}
          initialType={center.type}
          initialYear={center.year}
          initialMonthIndex={center.monthIndex}
          range={range}
          mode={mode}
          fillMode="adjacent"
          selectedDays={selected}
          dayProps={mode === 'period' ? dayProps : days}
          onCenterChange={setCenter}
        />
      ) : (
        <Calendar
          {...center}
          range={range}
          mode={mode}
          fillMode={mode === 'period-select' ? 'adjacent' : 'spacer'}
          selectedDays={selected}
          dayProps={days}
          onChange={(year, monthIndex) => setCenter({ year, monthIndex, type })}
        />
      )}
      <Button label="days alone" onPress={() => showWeek(!hasWeek)} />
      {hasWeek && (
        <View testID="week" style={[styles.week, type === 'jalali' && styles.mirrored]}>
          {Array.from({ length: 7 }, (_, index) => today.add(index - 3, 'day')).map((date) => (
            <Day
              key={textOf(date)}
              date={date.calendar(type)}
              isGregorian={type === 'gregory'}
              mode={mode}
              isSelected={selected.some((day) => textOf(day) === textOf(date))}
              dayProps={days}
            />
          ))}
        </View>
      )}
      <Picker />
    </ScrollView>
  );
}

/** As for a reminder that ends one day: the day counts only when she accepts it. */
function Picker() {
  const [today] = useState(() => Date().startOf('day'));
  const [range] = useState<DateRange>(() => [today, today.add(1, 'year')]);
  const [kept, keep] = useState(today);
  const [date, setDate] = useState(kept);
  const [isOpen, open] = useState(false);
  return (
    <>
      <Button
        label="date picker"
        onPress={() => {
          setDate(kept);
          open(true);
        }}
      />
      <Text testID="picked" style={styles.picked}>
        {kept.toFormat(DateFormat.FullDate)}
      </Text>
      <DatePickerModal
        visible={isOpen}
        maxContainerWidth={600}
        date={date}
        setDate={setDate}
        dateRange={range}
        selectableCheck={(day) => !day.isBefore(today)}
        onDismiss={() => open(false)}
        closeModal={() => {
          keep(date);
          open(false);
        }}
      />
    </>
  );
}

/** Months of both calendars in every mode. */
export default function CalendarPart() {
  return (
    <ThemeProvider>
      <Session>
        <BottomSheetProvider>
          <Toast.Provider>
            <Months />
          </Toast.Provider>
        </BottomSheetProvider>
      </Session>
    </ThemeProvider>
  );
}

const styles = StyleSheet.create({
  page: { gap: 8, paddingVertical: 16 },
  title: { paddingHorizontal: 16 },
  week: { flexDirection: 'row' },
  mirrored: { flexDirection: 'row-reverse' },
  picked: { textAlign: 'center' },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, paddingHorizontal: 16 },
});
