import { isWeb, SCROLL_BAR_PADDING } from '@mirvela/core';
import { FilterTypes } from '@mirvela/data/src/telehealth/enums';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Badge } from '@mirvela/ui/src/basics/Badge';
import { Divider } from '@mirvela/ui/src/basics/Divider';
import { HorizontalScroll } from '@mirvela/ui/src/basics/HorizontalScroll';
import type { HorizontalScrollHandle } from '@mirvela/ui/src/basics/horizontalScrollProps';
import { Press, type PressProps } from '@mirvela/ui/src/basics/Press';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useEffect, useLayoutEffect, useRef } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { useFilterBarState } from './filterBarState';
import { usePlpFilterSortContext } from './SortFilterContext';
import { isSame, withFilter } from './selection';

type Props = { style?: StyleProp<ViewStyle>; horizontalPadding?: boolean };

/** What a list is sorted and filtered by, and the ways to change it. `FilterEditors` holds what it opens. */
export function PLPSortFilterBar({ style, horizontalPadding = false }: Props) {
  const { t } = useLanguage(Namespace.SharedComponents, {
    keyPrefix: 'COMPONENTS.PLP_FILTER_SORT.SORT_FILTER_BAR',
  });
  const { tokens } = useTheme();
  const styles = stylesOf(tokens);
  const {
    filters,
    sorts,
    selectedFilters,
    sortBy,
    setShowSortBottomSheet,
    setIsFilterModalOpen,
    setSelectedFilterForSearching,
  } = usePlpFilterSortContext();
  const { offset } = useFilterBarState();
  const strip = useRef<HorizontalScrollHandle>(null);
  // On phones the strip does so by itself.
  useLayoutEffect(() => {
    if (isWeb && offset?.get()) strip.current?.scrollTo(offset.get(), false);
  }, [offset]);

  const count = Object.keys(selectedFilters).length;
  const inBar = Object.keys(filters).filter((key) => filters[key]?.showInBar);
  const isActive = (key: string) => key in selectedFilters;
  const ordered = [...inBar.filter(isActive), ...inBar.filter((key) => !isActive(key))];

  return (
    <HorizontalScroll
      ref={strip}
      offset={offset}
      style={[styles.bar, style]}
      contentContainerStyle={[styles.row, horizontalPadding && styles.padded]}
    >
      <Chip name="sort" style={styles.main} onPress={() => setShowSortBottomSheet(true)}>
        <Icon name="Sort" size={16} color={tokens.PRIMARY.REGULAR} />
        <Text style={styles.mainLabel}>
          {sorts.find(({ value }) => value === sortBy)?.label ?? t('SORT')}
        </Text>
      </Chip>
      <Divider vertical style={styles.divider} />
      <Chip
        name="filters"
        style={styles.main}
        onPress={() => {
          setSelectedFilterForSearching(null);
          setIsFilterModalOpen(true);
        }}
      >
        <Icon name="Filter" size={16} color={tokens.PRIMARY.REGULAR} />
        <Text style={styles.mainLabel}>{t('FILTER')}</Text>
        {count > 0 && <Count count={count} />}
      </Chip>
      {ordered.map((key) => (
        <FilterBarComponent key={key} filterKey={key} />
      ))}
    </HorizontalScroll>
  );
}

/** The chip of one filter. */
export function FilterBarComponent({ filterKey }: { filterKey: string }) {
  const { tokens } = useTheme();
  const styles = stylesOf(tokens);
  const {
    filters,
    selectedFilters,
    setSelectedFilters,
    setActiveFilterKey,
    setIsFilterModalOpen,
    setSelectedFilterForSearching,
  } = usePlpFilterSortContext();
  const filter = filters[filterKey];
  const isShown = Boolean(filter?.showInBar);
  useEffect(() => {
    if (!isShown) console.warn(`Filter "${filterKey}" is not defined or not set to show in the bar`);
  }, [isShown, filterKey]);
  if (!filter || !isShown) return null;

  const value = selectedFilters[filterKey];
  const isActive = filterKey in selectedFilters;
  const ink = isActive ? tokens.PRIMARY.REGULAR : tokens.TEXT.REGULAR;
  const isSwitch = filter.type === FilterTypes.BooleanFilter;

  function press() {
    switch (filter?.type) {
      case FilterTypes.ModelMultipleChoiceFilter:
        setSelectedFilterForSearching(filterKey);
        return setIsFilterModalOpen(true);
      case FilterTypes.ChoiceFilter:
      case FilterTypes.MultipleChoiceFilter:
        return setActiveFilterKey(filterKey);
      default:
        setSelectedFilters((selection) =>
          withFilter(selection, filterKey, filterKey in selection ? null : 'true'),
        );
    }
  }

  return (
    <Chip
      name={`filter-${filterKey}`}
      role={isSwitch ? 'switch' : 'button'}
      aria-checked={isSwitch ? isSame(value, true) : undefined}
      style={[styles.chip, isActive && styles.activeChip]}
      onPress={press}
    >
      <Text style={[styles.label, { color: ink }]}>{filter.label}</Text>
      {Array.isArray(value) && value.length > 1 && <Count count={value.length} />}
      {!isSwitch && <Icon name="ChevronLeft" size={16} color={ink} style={styles.down} />}
    </Chip>
  );
}

function Chip({ name, ...props }: PressProps & { name: string }) {
  const { idPrefix } = useFilterBarState();
  return <Press id={`${idPrefix}${name}`} fadeOnPress role="button" {...props} />;
}

function Count({ count }: { count: number }) {
  const { PRIMARY } = useTheme().tokens;
  return (
    <Badge
      isCircle
      size={20}
      text={count}
      color={PRIMARY.LIGHT}
      borderColor={PRIMARY.LIGHT}
      textColor={PRIMARY.REGULAR}
      textStyle={countStyle}
    />
  );
}

const countStyle = { fontFamily: FONTS.PERSIAN.REGULAR, fontSize: 12 };

const stylesOf = themed(({ BACKGROUND, BORDER, PRIMARY }) =>
  StyleSheet.create({
    bar: { flexGrow: 0, width: '100%' },
    row: { alignItems: 'center', gap: 8, paddingBottom: isWeb ? SCROLL_BAR_PADDING : 0 },
    padded: { paddingHorizontal: PAGE.PADDING.HORIZONTAL },
    main: { flexDirection: 'row-reverse', alignItems: 'center', gap: 4, height: 32 },
    mainLabel: { color: PRIMARY.REGULAR, fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14 },
    divider: { height: 24, alignSelf: 'center', marginHorizontal: 4 },
    chip: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      gap: 4,
      height: 32,
      paddingHorizontal: 12,
      borderWidth: 1,
      borderRadius: 32,
      borderColor: BORDER.LIGHTER,
      backgroundColor: BACKGROUND.WHITE,
    },
    activeChip: { borderColor: PRIMARY.REGULAR, backgroundColor: PRIMARY.LIGHT },
    label: { fontSize: 12 },
    down: { transform: [{ rotate: '-90deg' }] },
  }),
);
