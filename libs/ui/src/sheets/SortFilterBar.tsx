/*
 * Shows a bar with an optional element at one end and up to two buttons, each paired with the
 * bottom sheet that it opens through a ref. The parent owns the filters and the sort order.
 * Choices made in the sheets go up through `setFilter` and `setSort`, and the count and the sort
 * label change when the parent passes the new values down.
 */
import { isWeb } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { type ReactNode, useRef } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Badge } from '../basics/Badge';
import { Button } from '../basics/Button';
import { PAGE } from '../basics/page';
import type { ChoiceItem } from '../choice/choiceItems';
import type { BottomSheetHandle } from '../overlay/BottomSheet';
import { FONTS } from '../theme/fonts';
import { useTheme } from '../theme/useTheme';
import { FilterBottomSheet } from './FilterBottomSheet';
import { SortBottomSheet } from './SortBottomSheet';

type Props<Filter extends ChoiceItem, Sort extends ChoiceItem> = {
  /** An element that is shown at the right end of the bar. */
  prepend?: ReactNode;
  /**
   * Without this flag, neither the button nor its sheet is rendered, even if `filterItems` is set.
   * `isSortable` works the same way for sorting.
   */
  isFilterable?: boolean;
  isSortable?: boolean;
  /** The selected filters. `filterItems` are all that the user can select. */
  filter?: Filter[];
  /**
   * Receives the complete new selection when the user submits the sheet, not just the filters that
   * changed.
   */
  setFilter?: (filters: Filter[]) => void;
  /** The selected sort order. `sortItems` are all that the user can select. */
  sort?: Sort;
  /**
   * Called as soon as the user presses an item, including the one that is already selected.
   */
  setSort?: (sort: Sort) => void;
  filterItems?: Filter[];
  sortItems?: Sort[];
  style?: StyleProp<ViewStyle>;
};

/**
 * One shared array serves as the default for the lists, so an omitted prop keeps the same identity
 * in each render. It must never be modified, because all bars use it.
 */
const EMPTY_LIST: never[] = [];

/** Buttons that open a list's filter and sort sheets. They show the number of filters and the sort order. */
export function SortFilterBar<Filter extends ChoiceItem, Sort extends ChoiceItem>({
  prepend: rightElement,
  isFilterable = false,
  isSortable = false,
  filter: selectedFilters = EMPTY_LIST,
  setFilter,
  sort: selectedSort,
  setSort,
  filterItems = EMPTY_LIST,
  sortItems = EMPTY_LIST,
  style,
}: Props<Filter, Sort>) {
  const { t } = useLanguage(Namespace.SharedComponents, { keyPrefix: 'COMPONENTS.SORT_FILTER_BAR' });
  const { tokens } = useTheme();
  // Both refs are null until their sheet is rendered, and stay null if the matching flag is off.
  // The buttons therefore call `present` with `?.`.
  const filterSheet = useRef<BottomSheetHandle>(null);
  const sortSheet = useRef<BottomSheetHandle>(null);
  // With no filters this is `false`, so the button gets no badge instead of one that says 0. With
  // two filters selected, the badge shows 2. It counts the submitted filters, not the ticks in an
  // open sheet.
  const filterCountBadge = selectedFilters.length > 0 && (
    <Badge
      isCircle
      size={20}
      text={selectedFilters.length}
      color={tokens.PRIMARY.LIGHT}
      textColor={tokens.PRIMARY.REGULAR}
      textStyle={styles.count}
      containerStyle={styles.badge}
    />
  );
  return (
    <View style={[styles.bar, style]}>
      <View style={styles.rightElement}>{rightElement}</View>
      <View style={styles.buttons}>
        {isFilterable && (
          <>
            <Button
              type="text"
              label={t('FILTER')}
              rightIcon={{ name: 'Filter', size: 20 }}
              rightNode={filterCountBadge}
              style={styles.button}
              onPress={() => filterSheet.current?.present()}
            />
            <FilterBottomSheet
              ref={filterSheet}
              webOnly={isWeb}
              items={filterItems}
              selectedFilters={selectedFilters}
              submit={(filters) => setFilter?.(filters)}
            />
          </>
        )}
        {isSortable && (
          <>
            <Button
              type="text"
              label={selectedSort?.label}
              rightIcon={{ name: 'Sort', size: 20 }}
              style={styles.button}
              onPress={() => sortSheet.current?.present()}
            />
            <SortBottomSheet
              ref={sortSheet}
              webOnly={isWeb}
              items={sortItems}
              selectedItem={selectedSort}
              setSelected={(item) => setSort?.(item)}
            />
          </>
        )}
      </View>
    </View>
  );
}

/**
 * The wrapper of the extra element is rendered even when it is empty. Because it grows, it takes
 * up the free space and pushes the buttons to the opposite end of the bar.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row-reverse',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: 12,
    paddingHorizontal: PAGE.PADDING.HORIZONTAL,
  },
  // If the element at the right end is wide, the buttons wrap below it.
  buttons: { flexDirection: 'row-reverse', alignItems: 'center', flexShrink: 1, gap: 12 },
  rightElement: { flexGrow: 1, flexShrink: 1 },
  button: { padding: 4, backgroundColor: 'transparent' },
  badge: { margin: 4 },
  count: { fontFamily: FONTS.PERSIAN.REGULAR, fontSize: 12 },
});
