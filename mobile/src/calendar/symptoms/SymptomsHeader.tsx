import { isTouchDevice, MAX_CONTAINER_WIDTH } from '@mirvela/core';
import { Date, DateFormat, useToday } from '@mirvela/date';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { goBackOrOpen, goTo, PAGES } from '@mirvela/navigation';
import { FitText } from '@mirvela/ui/src/basics/FitText';
import { HorizontalScroll } from '@mirvela/ui/src/basics/HorizontalScroll';
import type { HorizontalScrollHandle } from '@mirvela/ui/src/basics/horizontalScrollProps';
import { Press } from '@mirvela/ui/src/basics/Press';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { MaxTextScale } from '@mirvela/ui/src/theme/MaxTextScale';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useDarkModeSeparator } from '@mirvela/ui/src/theme/useDarkModeSeparator';
import { useElevation } from '@mirvela/ui/src/theme/useElevation';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSharedValue } from 'react-native-reanimated';
import { dayStrip, type StripDay } from './dayStrip';

type Props = {
  /** The chosen day. */
  utcDateMoment: Date;
  onChangeDate: (date: Date) => void;
  /** Holds her on the chosen day. */
  loading?: boolean;
};

const SHOWN_DAYS = 7;
/** How many times their size the texts of a day may grow: a week has to fit. */
const MOST_TEXT_SCALE = 1.3;

/** Which day is being logged, and the days around the one on which the screen was opened. */
export function SymptomsHeader({ utcDateMoment, onChangeDate, loading = false }: Props) {
  const { t } = useLanguage(Namespace.Mobile);
  const spoken = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' }).t;
  const styles = stylesOf(useTheme().tokens);
  const strip = useRef<HorizontalScrollHandle>(null);
  const [days] = useState(() => dayStrip(utcDateMoment));
  // The screen may still be open on the day after.
  const today = useToday();
  const chosen = utcDateMoment.toFormat(DateFormat.Standard, true);
  const index = days.findIndex(({ dateString }) => dateString === chosen);
  const width = Math.min(useWindowDimensions().width, MAX_CONTAINER_WIDTH) / SHOWN_DAYS;

  // Phones know the places of the days only later and begin where this says.
  const offset = useSharedValue(Math.max(0, index - (SHOWN_DAYS - 1) / 2) * width);
  const isPlaced = useRef(false);
  useLayoutEffect(() => {
    if (index >= 0) strip.current?.scrollToChild(index, isPlaced.current);
    isPlaced.current = true;
  }, [index]);

  return (
    <View style={[styles.header, useElevation(), useDarkModeSeparator('bottom')]}>
      <View style={styles.title}>
        <Icon
          name="Settings"
          aria-label={t('NAVIGATOR.TITLES.SYMPTOM_SETTING')}
          onPress={() => goTo(PAGES.SYMPTOM_SETTING.COMPONENT)}
        />
        <FitText role="heading" style={styles.text}>
          {t('COMPONENTS.SYMPTOMS.HEADER.SUBMIT_SYMPTOMS_FOR', {
            date: utcDateMoment.toFormat(DateFormat.MonthWithDay),
          })}
        </FitText>
        <Icon
          name="Close"
          aria-label={spoken('CLOSE')}
          onPress={() => goBackOrOpen(PAGES.MAIN_TAB.COMPONENT)}
        />
      </View>
      <MaxTextScale value={MOST_TEXT_SCALE}>
        <HorizontalScroll ref={strip} role="radiogroup" offset={offset}>
          {days.map((day) => (
            <Day
              key={day.dateString}
              {...day}
              width={width}
              isChosen={day.dateString === chosen}
              isFuture={day.dateString > today}
              onPress={() => {
                // The chosen day would start anew, without what she has changed on it.
                if (!loading && day.dateString !== chosen) onChangeDate(Date(day.dateString));
              }}
            />
          ))}
        </HorizontalScroll>
      </MaxTextScale>
    </View>
  );
}

type DayProps = StripDay & { width: number; isChosen: boolean; isFuture: boolean; onPress: () => void };

function Day({ weekDay, dayOfMonth, name, isFuture, width, isChosen, onPress }: DayProps) {
  const styles = stylesOf(useTheme().tokens);
  return (
    <Press
      role="radio"
      aria-checked={isChosen}
      aria-label={name}
      disabled={isFuture}
      onPress={onPress}
      style={[styles.day, { width }]}
    >
      <View style={styles.line}>
        <FitText style={styles.weekDay}>{weekDay}</FitText>
      </View>
      <View style={[styles.round, isChosen && styles.chosenRound]}>
        <Text style={[styles.number, isFuture && styles.future, isChosen && styles.chosen]}>
          {dayOfMonth}
        </Text>
      </View>
    </Press>
  );
}

const stylesOf = themed(({ BACKGROUND, DEACTIVE, PRIMARY, TEXT }) =>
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
    // Where a scroll bar shows, it lies beneath the numbers.
    day: { alignItems: 'center', gap: 4, paddingBottom: isTouchDevice ? 8 : 20, outlineOffset: -2 },
    line: { flexDirection: 'row', justifyContent: 'center', alignSelf: 'stretch', paddingHorizontal: 2 },
    weekDay: { color: TEXT.REGULAR, fontSize: 10, textAlign: 'center' },
    round: { width: 36, height: 36, borderRadius: 18, alignItems: 'center', justifyContent: 'center' },
    chosenRound: { backgroundColor: PRIMARY.LIGHT },
    number: { color: TEXT.REGULAR, fontFamily: FONTS.PERSIAN.MEDIUM, fontSize: 16 },
    future: { color: DEACTIVE.REGULAR },
    // The main colour can't be read on its own light shade.
    chosen: { color: TEXT.DARK, fontFamily: FONTS.PERSIAN.BOLD },
  }),
);
