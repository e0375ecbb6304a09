import { Day } from '@mirvela/calendar/src/Day';
import { Date, DateFormat } from '@mirvela/date';
import { BottomSheetProvider } from '@mirvela/ui/src/overlay/hosts';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { Toast } from '@mirvela/ui/src/toast/Toast';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { KitPage } from './KitPage';
import { SessionProvider } from './SessionProvider';

const textOf = (date: Date) => date.toFormat(DateFormat.Standard, true);
const READ = { navigateToSymptoms: () => undefined };

/** The days around today, to be read and to be chosen. */
function Weeks() {
  const [days] = useState(() => {
    const today = Date().calendar('jalali');
    return Array.from({ length: 7 }, (_, index) => today.add(index - 3, 'day'));
  });
  const [selected, setSelected] = useState('');
  const [choose] = useState(() => ({
    selectableCheck: () => true,
    onPress: (date: Date) => setSelected(textOf(date)),
  }));
  return (
    <KitPage title="day">
      {(['period', 'edit-period'] as const).map((mode) => (
        <View key={mode} style={styles.week}>
          {days.map((date) => (
            <Day
              key={textOf(date)}
              date={date}
              isGregorian={false}
              mode={mode}
              isSelected={selected === textOf(date)}
              dayProps={mode === 'period' ? READ : choose}
            />
          ))}
        </View>
      ))}
    </KitPage>
  );
}

/** Days without their month. */
export default function Part() {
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
