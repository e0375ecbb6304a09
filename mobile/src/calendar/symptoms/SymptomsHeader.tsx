import { isTouchDevice, MAX_CONTAINER_WIDTH } from '@mirvela/core';
import { Date, DateFormat, useToday } from '@mirvela/date';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { goBackOrOpen, goTo, PAGES } from '@mirvela/navigation';
import { HorizontalScroll } from '@mirvela/ui/src/basics/HorizontalScroll';
import type { HorizontalScrollHandle } from '@mirvela/ui/src/basics/horizontalScrollProps';
import { Press } from '@mirvela/ui/src/basics/Press';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { ShrinkToFitText } from '@mirvela/ui/src/basics/ShrinkToFitText';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { MaxTextScaleContext } from '@mirvela/ui/src/theme/MaxTextScaleContext';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useDarkModeSeparator } from '@mirvela/ui/src/theme/useDarkModeSeparator';
import { useElevation } from '@mirvela/ui/src/theme/useElevation';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSharedValue } from 'react-native-reanimated';
import { type DayLabels, getDaysAround } from './getDaysAround';

type Props = {
  /** The selected day, in local time. */
  utcDateMoment: Date;
  onChangeDate: (date: Date) => void;
  /** While this is true, the user can't select another day. */
  loading?: boolean;
};

const VISIBLE_DAY_COUNT = 7;
/** Limits the system's text scaling, because seven days must fit on the screen. */
const MAX_DAY_TEXT_SCALE = 1.3;

export function SymptomsHeader({
  utcDateMoment: selectedDate,
  onChangeDate,
  loading: isDisabled = false,
}: Props) {
  const { t } = useLanguage(Namespace.Mobile);
  const getSpokenText = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' }).t;
  const styles = getStyles(useTheme().tokens);
  const dayScrollRef = useRef<HorizontalScrollHandle>(null);
  const [days] = useState(() => getDaysAround(selectedDate));
  // This updates at midnight, when the next day becomes selectable.
  const today = useToday();
  const selectedDateString = selectedDate.toFormat(DateFormat.Standard, true);
  const selectedIndex = days.findIndex(({ dateString }) => dateString === selectedDateString);
  const dayWidth = Math.min(useWindowDimensions().width, MAX_CONTAINER_WIDTH) / VISIBLE_DAY_COUNT;

  // On phones `scrollToChild` doesn't work before the first layout, so start at the offset that centres the selected
  // day.
  const scrollOffset = useSharedValue(Math.max(0, selectedIndex - (VISIBLE_DAY_COUNT - 1) / 2) * dayWidth);
  const hasScrolledOnce = useRef(false);
  useLayoutEffect(() => {
    if (selectedIndex >= 0) dayScrollRef.current?.scrollToChild(selectedIndex, hasScrolledOnce.current);
    hasScrolledOnce.current = true;
  }, [selectedIndex]);

  return (
    <View style={[styles.header, useElevation(), useDarkModeSeparator('bottom')]}>
      <View style={styles.title}>
        <Icon
          name="Settings"
          aria-label={t('NAVIGATOR.TITLES.SYMPTOM_SETTING')}
          onPress={() => goTo(PAGES.SYMPTOM_SETTING.COMPONENT)}
        />
        <ShrinkToFitText role="heading" style={styles.text}>
          {t('COMPONENTS.SYMPTOMS.HEADER.SUBMIT_SYMPTOMS_FOR', {
            date: selectedDate.toFormat(DateFormat.MonthWithDay),
          })}
        </ShrinkToFitText>
        <Icon
          name="Close"
          aria-label={getSpokenText('CLOSE')}
          onPress={() => goBackOrOpen(PAGES.MAIN_TAB.COMPONENT)}
        />
      </View>
      <MaxTextScaleContext value={MAX_DAY_TEXT_SCALE}>
        <HorizontalScroll ref={dayScrollRef} role="radiogroup" scrollOffset={scrollOffset}>
          {days.map((day) => (
            <DayButton
              key={day.dateString}
              {...day}
              dayWidth={dayWidth}
              isSelected={day.dateString === selectedDateString}
              isFuture={day.dateString > today}
              onPress={() => {
                // Selecting the same day again would reset the form and lose the user's changes.
                if (!isDisabled && day.dateString !== selectedDateString) onChangeDate(Date(day.dateString));
              }}
            />
          ))}
        </HorizontalScroll>
      </MaxTextScaleContext>
    </View>
  );
}

type DayButtonProps = DayLabels & {
  dayWidth: number;
  isSelected: boolean;
  isFuture: boolean;
  onPress: () => void;
};

function DayButton({
  weekDay,
  dayOfMonth,
  accessibilityLabel,
  isFuture,
  dayWidth,
  isSelected,
  onPress,
}: DayButtonProps) {
  const styles = getStyles(useTheme().tokens);
  return (
    <Press
      role="radio"
      aria-checked={isSelected}
      aria-label={accessibilityLabel}
      disabled={isFuture}
      onPress={onPress}
      style={[styles.day, { width: dayWidth }]}
    >
      <View style={styles.line}>
        <ShrinkToFitText style={styles.weekDay}>{weekDay}</ShrinkToFitText>
      </View>
      <View style={[styles.circle, isSelected && styles.selectedCircle]}>
        <Text style={[styles.number, isFuture && styles.future, isSelected && styles.selectedNumber]}>
          {dayOfMonth}
        </Text>
      </View>
    </Press>
  );
}

const getStyles = themed(({ BACKGROUND, DEACTIVE, PRIMARY, TEXT }) =>
  StyleSheet.create({
    header: { backgroundColor: BACKGROUND.CANVAS },
    title: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      gap: 16,
      paddingHorizontal: PAGE.PADDING.HORIZONTAL,
      paddingVertical: PAGE.PADDING.VERTICAL,
    },
    text: { flex: 1, fontFamily: FONTS.PERSIAN.BOLD, fontSize: 16, textAlign: 'center' },
    // Devices without touch show a scroll bar. The padding keeps it from covering the numbers.
    day: { alignItems: 'center', gap: 4, paddingBottom: isTouchDevice ? 8 : 20, outlineOffset: -2 },
    line: { flexDirection: 'row', justifyContent: 'center', alignSelf: 'stretch', paddingHorizontal: 2 },
    weekDay: { color: TEXT.REGULAR, fontSize: 10, textAlign: 'center' },
    circle: { width: 36, height: 36, borderRadius: 18, alignItems: 'center', justifyContent: 'center' },
    selectedCircle: { backgroundColor: PRIMARY.LIGHT },
    number: { color: TEXT.REGULAR, fontFamily: FONTS.PERSIAN.MEDIUM, fontSize: 16 },
    future: { color: DEACTIVE.REGULAR },
    // The primary colour has too little contrast on `PRIMARY.LIGHT`.
    selectedNumber: { color: TEXT.DARK, fontFamily: FONTS.PERSIAN.BOLD },
  }),
);
