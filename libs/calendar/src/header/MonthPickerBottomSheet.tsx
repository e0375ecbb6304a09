/*
 * Shows a sheet with a group of year chips and a group of month chips, and keeps the user's choice
 * as a draft until it is saved. The draft starts from the month in the props and is replaced
 * whenever those props change. Choosing a year can also move the month, because not every month of
 * a year has to be in the range. Saving reports the draft through `onChange` and then closes the
 * sheet, while cancelling only closes it.
 */
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Divider } from '@mirvela/ui/src/basics/Divider';
import { Press } from '@mirvela/ui/src/basics/Press';
import { PAGE } from '@mirvela/ui/src/basics/page';
import {
  BottomSheet,
  type BottomSheetHandle,
  type BottomSheetProps,
} from '@mirvela/ui/src/overlay/BottomSheet';
import { SheetTitle } from '@mirvela/ui/src/sheets/SheetTitle';
import { useForwardedSheetRef } from '@mirvela/ui/src/sheets/useForwardedSheetRef';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { type ReactNode, type Ref, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { type DateRange, isSameMonth, type Month } from '../months';
import { getMonthNameKey } from '../nameKeys';
import { getSelectableMonths } from './getSelectableMonths';

type Props = Omit<BottomSheetProps, 'ref'> & {
  ref?: Ref<BottomSheetHandle>;
  /**
   * Together with `monthIndex`, the month that the calendar shows now, from which the selection
   * starts.
   */
  year: number;
  monthIndex: number;
  isGregorian: boolean;
  /**
   * Limits the years on offer and disables the months outside it.
   */
  range: DateRange;
  onChange?: (year: number, monthIndex: number) => void;
};

/**
 * The indexes 0 to 11. All twelve months are listed for every year, so the chips keep their places
 * when the year changes.
 */
const MONTH_INDEXES = Array.from({ length: 12 }, (_, monthIndex) => monthIndex);

/** Lets the user select any month of the range. `onChange` is called only when the user presses the save button. */
export function MonthPickerBottomSheet({
  ref,
  year,
  monthIndex,
  isGregorian,
  range,
  onChange,
  ...props
}: Props) {
  const { t } = useLanguage(Namespace.Calendar, { keyPrefix: 'PICKER_BOTTOM_SHEET' });
  const styles = getStyles(useTheme().tokens);
  // The sheet is opened by the parent through `ref`, but the buttons here must also be able to
  // dismiss it.
  const sheetRef = useForwardedSheetRef(ref);
  // The month from the props that the selection was last based on. It is kept only to notice when
  // the props change.
  const [previousMonth, setPreviousMonth] = useState<Month>({ year, monthIndex });
  const [selectedMonth, setSelected] = useState(previousMonth);
  // Resets the selection during rendering, so the old month isn't displayed first as it would be
  // with an effect. If the props go from month 4 to month 5, both states become 5 and React
  // renders again at once. The comparison is then true, which ends the cycle. Without updating
  // `previousMonth`, rendering would repeat endlessly.
  if (!isSameMonth(previousMonth, { year, monthIndex })) {
    setPreviousMonth({ year, monthIndex });
    setSelected({ year, monthIndex });
  }
  // Answers three questions for the chips: which years to offer, which month to select after a
  // change of year, and whether a month is in the range. If the range starts in March 2023 and
  // January 2024 is selected, pressing 2023 can't simply keep January.
  const selectableMonths = getSelectableMonths(range, isGregorian);

  return (
    <BottomSheet
      {...props}
      ref={sheetRef}
      closeable
      header={<SheetTitle size={16}>{t('TITLE')}</SheetTitle>}
      footer={
        <View style={styles.footer}>
          <Button
            type="filled"
            size="large"
            label={t('ACTIONS.SAVE')}
            style={styles.action}
            onPress={() => {
              // Called even if the selection still equals the month shown.
              onChange?.(selectedMonth.year, selectedMonth.monthIndex);
              sheetRef.current?.dismiss();
            }}
          />
          <Button
            type="text"
            size="large"
            label={t('ACTIONS.CANCEL')}
            style={styles.action}
            onPress={() => sheetRef.current?.dismiss()}
          />
        </View>
      }
    >
      <View style={styles.body}>
        <Text style={styles.name}>{t('YEAR')}</Text>
        <View role="radiogroup" aria-label={t('YEAR')} style={styles.chips}>
          {selectableMonths.years.map((yearOption) => (
            <Chip
              key={yearOption}
              isSelected={yearOption === selectedMonth.year}
              onPress={() =>
                setSelected(selectableMonths.getNearestMonthInYear(yearOption, selectedMonth.monthIndex))
              }
            >
              <Text style={isGregorian ? styles.gregorianYear : styles.year}>{yearOption}</Text>
            </Chip>
          ))}
        </View>
        <Divider style={styles.divider} />
        <Text style={styles.name}>{t('MONTH')}</Text>
        <View role="radiogroup" aria-label={t('MONTH')} style={styles.chips}>
          {MONTH_INDEXES.map((monthOption) => (
            <View key={monthOption} style={styles.monthColumn}>
              <Chip
                isSelected={monthOption === selectedMonth.monthIndex}
                disabled={!selectableMonths.isInRange({ year: selectedMonth.year, monthIndex: monthOption })}
                onPress={() => setSelected({ year: selectedMonth.year, monthIndex: monthOption })}
              >
                <Text style={styles.month}>{t(getMonthNameKey(monthOption, isGregorian))}</Text>
              </Chip>
            </View>
          ))}
        </View>
      </View>
    </BottomSheet>
  );
}

type ChipProps = { isSelected: boolean; disabled?: boolean; onPress: () => void; children: ReactNode };

/**
 * One option of a radio group. It holds no state: the parent passes `isSelected` and changes it in
 * response to `onPress`.
 */
function Chip({ isSelected, disabled = false, onPress, children }: ChipProps) {
  const styles = getStyles(useTheme().tokens);
  return (
    <Press
      role="radio"
      aria-checked={isSelected}
      disabled={disabled}
      onPress={onPress}
      style={[styles.chip, isSelected && styles.selected, disabled && styles.disabled]}
    >
      {children}
    </Press>
  );
}

/**
 * The function must not run while the module loads, because it reads `CHIP_GAP`, which is declared
 * below it. Each chip has half the gap as its margin, so two neighbours are 4 + 4 = 8 apart. The
 * body's padding is smaller by the same 4, so the outer chips still line up with the page's
 * padding.
 */
const getStyles = themed(({ BACKGROUND, BORDER, PRIMARY }) =>
  StyleSheet.create({
    body: { width: '100%', paddingHorizontal: PAGE.PADDING.HORIZONTAL - CHIP_GAP / 2, paddingBottom: 16 },
    name: { margin: CHIP_GAP / 2, fontFamily: FONTS.PERSIAN.MEDIUM, fontSize: 14 },
    chips: { flexDirection: 'row-reverse', flexWrap: 'wrap' },
    monthColumn: { width: `${100 / 3}%` },
    chip: {
      height: 40,
      margin: CHIP_GAP / 2,
      paddingHorizontal: 16,
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: 1,
      borderRadius: 20,
      borderColor: BORDER.LIGHTER,
      backgroundColor: BACKGROUND.WHITE,
    },
    selected: { borderColor: PRIMARY.REGULAR, backgroundColor: PRIMARY.LIGHT },
    disabled: { opacity: 0.5 },
    year: { fontFamily: FONTS.PERSIAN.MEDIUM },
    gregorianYear: { fontFamily: 'System' },
    month: { textAlign: 'center' },
    divider: { marginHorizontal: CHIP_GAP / 2, marginVertical: 12 },
    footer: {
      flexDirection: 'row',
      gap: 8,
      paddingHorizontal: PAGE.PADDING.HORIZONTAL,
      paddingTop: 8,
      paddingBottom: 24,
    },
    action: { flexGrow: 1, flexBasis: 0 },
  }),
);

/**
 * The space between two chips. It is halved wherever it is used, so an even number avoids
 * fractions.
 */
const CHIP_GAP = 8;
