import { Day } from '@mirvela/calendar/src/Day';
import { Date, DateFormat } from '@mirvela/date';
import { BottomSheetProvider } from '@mirvela/ui/src/overlay/hosts';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { Toast } from '@mirvela/ui/src/toast/Toast';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { DemoPage } from './DemoPage';
import { SessionProvider } from './SessionProvider';

const formatDate = (date: Date) => date.toFormat(DateFormat.Standard, true);
const READ_ONLY_PROPS = { navigateToSymptoms: () => undefined };

/** Shows seven days around today twice: read-only, and in edit mode, where the user can select a day. */
function Weeks() {
  const [days] = useState(() => {
    const today = Date().calendar('jalali');
    return Array.from({ length: 7 }, (_, index) => today.add(index - 3, 'day'));
  });
  const [selectedDate, setSelectedDate] = useState('');
  const [selectableProps] = useState(() => ({
    selectableCheck: () => true,
    onPress: (date: Date) => setSelectedDate(formatDate(date)),
  }));
  return (
    <DemoPage title="day">
      {(['period', 'edit-period'] as const).map((mode) => (
        <View key={mode} style={styles.week}>
          {days.map((date) => (
            <Day
              key={formatDate(date)}
              date={date}
              isGregorian={false}
              mode={mode}
              isSelected={selectedDate === formatDate(date)}
              dayProps={mode === 'period' ? READ_ONLY_PROPS : selectableProps}
            />
          ))}
        </View>
      ))}
    </DemoPage>
  );
}

/** Demo page of the `Day` component without the month that normally surrounds it. */
export default function DayDemo() {
  return (
    <ThemeProvider>
      <SessionProvider>
        <BottomSheetProvider>
          <Toast.Provider>
            <Weeks />
          </Toast.Provider>
        </BottomSheetProvider>
      </SessionProvider>
    </ThemeProvider>
  );
}

const styles = StyleSheet.create({ week: { flexDirection: 'row-reverse' } });
