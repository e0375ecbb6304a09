/*
 * Renders a scrolling row with a sort button, a button for all filters and one button for each
 * filter meant for the bar. The buttons hold no state of their own: they change the shared sort
 * and filter context, and the sheets and the modal react to it. The scroll position and the prefix
 * of the button ids come from a second context, which outlives a remount of the bar.
 */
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
import { useFilterBarState } from './FilterBarStateProvider';
import { SortAndFilterSheets } from './SortAndFilterSheets';
import { usePlpFilterSortContext } from './SortFilterContext';
import { getUpdatedFilters, isSameValue } from './selection';

type Props = {
  style?: StyleProp<ViewStyle>;
  horizontalPadding?: boolean;
  /** The maximum width of the modal with all filters. */
  maxContainerWidth?: number;
  /** Pass `false` if the page renders `SortAndFilterSheets` itself, for example because the bar unmounts on reloads. */
  hasSheets?: boolean;
};

/**
 * The sort and filter buttons above a list, with the sheets that they open. PLP means product list page, but this bar
 * is for lists of doctors.
 */
export function PLPSortFilterBar({
  style,
  horizontalPadding = false,
  maxContainerWidth,
  hasSheets = true,
}: Props) {
  const { t } = useLanguage(Namespace.SharedComponents, {
    keyPrefix: 'COMPONENTS.PLP_FILTER_SORT.SORT_FILTER_BAR',
  });
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  const {
    filters,
    sorts: sortOptions,
    selectedFilters,
    sortBy,
    setShowSortBottomSheet: setSortSheetOpen,
    setIsFilterModalOpen,
    setSelectedFilterForSearching: setSearchedFilterKey,
  } = usePlpFilterSortContext();
  // Without a `FilterBarStateProvider` above the bar, the offset is `undefined` and no position is
  // restored.
  const { scrollOffset } = useFilterBarState();
  const scrollRef = useRef<HorizontalScrollHandle>(null);
  // Restore the scroll position after the bar has remounted. On phones, `HorizontalScroll` does this itself.
  useLayoutEffect(() => {
    // An offset of 0 needs no scrolling, because a new bar starts there. A layout effect runs
    // before the browser paints, so the bar doesn't visibly jump.
    if (isWeb && scrollOffset?.get()) scrollRef.current?.scrollTo(scrollOffset.get(), false);
  }, [scrollOffset]);

  // Counts filters, not options: a filter with three chosen options adds 1. Selected filters that
  // have no button in the bar count too.
  const selectedFilterCount = Object.keys(selectedFilters).length;
  const barFilterKeys = Object.keys(filters).filter((key) => filters[key]?.showInBar);
  // A filter counts as selected if its key exists, whatever its value is. To deselect a filter,
  // its key must be removed.
  const isFilterSelected = (key: string) => key in selectedFilters;
  // Moves the selected filters to the front and otherwise keeps their order. With the keys a, b, c
  // and d, of which c is selected, the result is c, a, b, d.
  const selectedFirstKeys = [
    ...barFilterKeys.filter(isFilterSelected),
    ...barFilterKeys.filter((key) => !isFilterSelected(key)),
  ];

  const buttons = (
    <HorizontalScroll
      ref={scrollRef}
      scrollOffset={scrollOffset}
      style={[styles.bar, style]}
      contentContainerStyle={[styles.row, horizontalPadding && styles.padded]}
    >
      <BarButton name="sort" style={styles.mainButton} onPress={() => setSortSheetOpen(true)}>
        <Icon name="Sort" size={16} color={tokens.PRIMARY.REGULAR} />
        <Text style={styles.mainLabel}>
          {sortOptions.find(({ value }) => value === sortBy)?.label ?? t('SORT')}
        </Text>
      </BarButton>
      <Divider vertical style={styles.divider} />
      <BarButton
        name="filters"
        style={styles.mainButton}
        onPress={() => {
          // A filter's own button may have left the modal in the option search of that filter.
          // Without this reset, the modal would open there again instead of with all filters.
          setSearchedFilterKey(null);
          setIsFilterModalOpen(true);
        }}
      >
        <Icon name="Filter" size={16} color={tokens.PRIMARY.REGULAR} />
        <Text style={styles.mainLabel}>{t('FILTER')}</Text>
        {selectedFilterCount > 0 && <CountBadge count={selectedFilterCount} />}
      </BarButton>
      {selectedFirstKeys.map((key) => (
        <FilterBarComponent key={key} filterKey={key} />
      ))}
    </HorizontalScroll>
  );
  return (
    <>
      {buttons}
      {hasSheets && <SortAndFilterSheets maxContainerWidth={maxContainerWidth} />}
    </>
  );
}

/**
 * The button of one filter, not the whole bar. It switches a boolean filter on or off. For all other filters, it opens
 * an editor.
 */
export function FilterBarComponent({ filterKey }: { filterKey: string }) {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  const {
    filters,
    selectedFilters,
    setSelectedFilters,
    setActiveFilterKey: setOpenFilterKey,
    setIsFilterModalOpen,
    setSelectedFilterForSearching: setSearchedFilterKey,
  } = usePlpFilterSortContext();
  const filter = filters[filterKey];
  const isVisible = Boolean(filter?.showInBar);
  // The warning is in an effect so that it appears when the key or the visibility changes, not on
  // each render. The effect must also stay above the early return, because hooks can't be called
  // conditionally.
  useEffect(() => {
    if (!isVisible) console.warn(`Filter "${filterKey}" is not defined or not set to show in the bar`);
  }, [isVisible, filterKey]);
  if (!filter || !isVisible) return null;

  const value = selectedFilters[filterKey];
  const isActive = filterKey in selectedFilters;
  const textColor = isActive ? tokens.PRIMARY.REGULAR : tokens.TEXT.REGULAR;
  // A boolean filter is announced as a switch with a checked state. The other filters are plain
  // buttons with an arrow.
  const isSwitch = filter.type === FilterTypes.BooleanFilter;

  function handlePress() {
    // TypeScript doesn't carry the null check above into a function declaration, hence the `?.`.
    switch (filter?.type) {
      case FilterTypes.ModelMultipleChoiceFilter:
        // The modal shows the option search instead of all filters as long as this key is set.
        // React applies both updates together, so the full list doesn't appear in between.
        setSearchedFilterKey(filterKey);
        return setIsFilterModalOpen(true);
      case FilterTypes.ChoiceFilter:
      case FilterTypes.MultipleChoiceFilter:
        return setOpenFilterKey(filterKey);
      // Also handles filter types that have no case of their own, not just boolean filters.
      default:
        // The first press finds no key and stores the text 'true'. The next press finds the key
        // and passes `null` to remove it. Checking the latest `selection` instead of the rendered
        // one lets two quick presses cancel each other out.
        setSelectedFilters((selection) =>
          getUpdatedFilters(selection, filterKey, filterKey in selection ? null : 'true'),
        );
    }
  }

  // The badge appears from two chosen options on, because the highlighted button already indicates
  // a single one.
  return (
    <BarButton
      name={`filter-${filterKey}`}
      role={isSwitch ? 'switch' : 'button'}
      aria-checked={isSwitch ? isSameValue(value, true) : undefined}
      style={[styles.chip, isActive && styles.activeChip]}
      onPress={handlePress}
    >
      <Text style={[styles.label, { color: textColor }]}>{filter.label}</Text>
      {Array.isArray(value) && value.length > 1 && <CountBadge count={value.length} />}
      {!isSwitch && <Icon name="ChevronLeft" size={16} color={textColor} style={styles.rotatedIcon} />}
    </BarButton>
  );
}

/**
 * The props come last, so a filter's `switch` role replaces the default role. Names must be unique
 * within the bar, and the `filter-` prefix keeps a filter with the key "sort" apart from the sort
 * button.
 */
function BarButton({ name, ...props }: PressProps & { name: string }) {
  const { idPrefix } = useFilterBarState();
  return <Press id={`${idPrefix}${name}`} fadeOnPress role="button" {...props} />;
}

function CountBadge({ count }: { count: number }) {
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

/**
 * Unselected chips have a border too. Selecting one changes just its colours, so the neighbouring
 * buttons don't move. The rotation makes the left chevron point down.
 */
const getStyles = themed(({ BACKGROUND, BORDER, PRIMARY }) =>
  StyleSheet.create({
    bar: { flexGrow: 0, width: '100%' },
    row: { alignItems: 'center', gap: 8, paddingBottom: isWeb ? SCROLL_BAR_PADDING : 0 },
    padded: { paddingHorizontal: PAGE.PADDING.HORIZONTAL },
    mainButton: { flexDirection: 'row-reverse', alignItems: 'center', gap: 4, height: 32 },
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
    rotatedIcon: { transform: [{ rotate: '-90deg' }] },
  }),
);
