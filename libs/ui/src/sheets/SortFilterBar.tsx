import { isWeb } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { type ReactNode, useRef } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Badge } from '../basics/Badge';
import { Button } from '../basics/Button';
import { PAGE } from '../basics/page';
import type { ChoiceItem } from '../choice/items';
import type { BottomSheetHandle } from '../overlay/BottomSheet';
import { FONTS } from '../theme/fonts';
import { useTheme } from '../theme/useTheme';
import { FilterBottomSheet } from './FilterBottomSheet';
import { SortBottomSheet } from './SortBottomSheet';

type Props<Filter extends ChoiceItem, Sort extends ChoiceItem> = {
  /** At the right end of the bar. */
  prepend?: ReactNode;
  isFilterable?: boolean;
  isSortable?: boolean;
  filter?: Filter[];
  setFilter?: (filters: Filter[]) => void;
  sort?: Sort;
  setSort?: (sort: Sort) => void;
  filterItems?: Filter[];
  sortItems?: Sort[];
  style?: StyleProp<ViewStyle>;
};

const NOTHING: never[] = [];

/** Opens the sheets to filter and to sort a list by, and shows what is chosen. */
export function SortFilterBar<Filter extends ChoiceItem, Sort extends ChoiceItem>({
  prepend,
  isFilterable = false,
  isSortable = false,
  filter = NOTHING,
  setFilter,
  sort,
  setSort,
  filterItems = NOTHING,
  sortItems = NOTHING,
  style,
}: Props<Filter, Sort>) {
  const { t } = useLanguage(Namespace.SharedComponents, { keyPrefix: 'COMPONENTS.SORT_FILTER_BAR' });
  const { tokens } = useTheme();
  const filters = useRef<BottomSheetHandle>(null);
  const sorts = useRef<BottomSheetHandle>(null);
  const count = filter.length > 0 && (
    <Badge
      isCircle
      size={20}
      text={filter.length}
      color={tokens.PRIMARY.LIGHT}
      textColor={tokens.PRIMARY.REGULAR}
      textStyle={styles.count}
      containerStyle={styles.badge}
    />
  );
  return (
    <View style={[styles.bar, style]}>
      <View style={styles.prepend}>{prepend}</View>
      <View style={styles.buttons}>
        {isFilterable && (
          <>
            <Button
              type="text"
              label={t('FILTER')}
              rightIcon={{ name: 'Filter', size: 20 }}
              rightNode={count}
              style={styles.button}
              onPress={() => filters.current?.present()}
            />
            <FilterBottomSheet
              ref={filters}
              webOnly={isWeb}
              items={filterItems}
              selectedFilters={filter}
              submit={(chosen) => setFilter?.(chosen)}
            />
          </>
        )}
        {isSortable && (
          <>
            <Button
              type="text"
              label={sort?.label}
              rightIcon={{ name: 'Sort', size: 20 }}
              style={styles.button}
              onPress={() => sorts.current?.present()}
            />
            <SortBottomSheet
              ref={sorts}
              webOnly={isWeb}
              items={sortItems}
              selectedItem={sort}
              setSelected={(chosen) => setSort?.(chosen)}
            />
          </>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row-reverse',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: 12,
    paddingHorizontal: PAGE.PADDING.HORIZONTAL,
  },
  /** Beneath what stands at the right, where that is long. */
  buttons: { flexDirection: 'row-reverse', alignItems: 'center', flexShrink: 1, gap: 12 },
  prepend: { flexGrow: 1, flexShrink: 1 },
  button: { padding: 4, backgroundColor: 'transparent' },
  badge: { margin: 4 },
  count: { fontFamily: FONTS.PERSIAN.REGULAR, fontSize: 12 },
});
