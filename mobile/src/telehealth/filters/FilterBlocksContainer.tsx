/*
 * Lays out the filters of the modal and collects changes to a selection that the parent owns. A
 * key in the shared context decides between two views: the blocks of all filters, or the option
 * search of one filter. Both views report changes through the same handler, which passes a
 * complete new selection to the parent.
 */
import { FilterTypes } from '@mirvela/data/src/telehealth/enums';
import type { FilterDescriptor } from '@mirvela/data/src/telehealth/types';
import { Divider } from '@mirvela/ui/src/basics/Divider';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Fragment } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { FilterBlocksSearchModel } from './FilterBlocksSearchModel';
import { BooleanFilter, ChoiceFilter, ModelMultipleChoiceFilter, MultipleChoiceFilter } from './filterInputs';
import { usePlpFilterSortContext } from './SortFilterContext';
import { getUpdatedFilters, type SelectedFilters } from './selection';

type Props = {
  filtersData: Record<string, FilterDescriptor>;
  /** The selection in the modal. The user hasn't applied it to the list of doctors yet. */
  value: SelectedFilters;
  onFiltersChange: (value: SelectedFilters) => void;
};

/**
 * Unlike the bottom sheets, the modal can also edit boolean filters and filters with searchable
 * options.
 */
const FILTER_INPUTS = {
  [FilterTypes.ChoiceFilter]: ChoiceFilter,
  [FilterTypes.MultipleChoiceFilter]: MultipleChoiceFilter,
  [FilterTypes.BooleanFilter]: BooleanFilter,
  [FilterTypes.ModelMultipleChoiceFilter]: ModelMultipleChoiceFilter,
};

/**
 * Narrows the type, so that the lookup in `FILTER_INPUTS` below can't give `undefined`.
 */
const hasFilterInput = (type: FilterTypes): type is keyof typeof FILTER_INPUTS => type in FILTER_INPUTS;

/**
 * Shows all filters, one below the other. While the user searches the options of one filter, only the options of that
 * filter are shown.
 */
export function FilterBlocksContainer({ filtersData: filters, value, onFiltersChange }: Props) {
  const {
    selectedFilterForSearching: searchedFilterKey,
    setSelectedFilterForSearching: setSearchedFilterKey,
  } = usePlpFilterSortContext();
  // Builds on the `value` of the current render, so the parent must pass the new selection back
  // before the next change.
  const createChangeHandler = (key: string) => (newValue: unknown) =>
    onFiltersChange(getUpdatedFilters(value, key, newValue));

  const searchedFilter = searchedFilterKey === null ? undefined : filters[searchedFilterKey];
  // A key without a matching filter falls through to the blocks. `showInModal` isn't checked here,
  // so a filter can be searched even if it has no block.
  if (searchedFilterKey !== null && searchedFilter)
    return (
      <FilterBlocksSearchModel
        filter={searchedFilter}
        value={value[searchedFilterKey]}
        onChange={createChangeHandler(searchedFilterKey)}
        onBack={() => setSearchedFilterKey(null)}
      />
    );

  // Filters without a block are dropped before the indexes are assigned. If the first of three is
  // hidden, the others get 0 and 1, and there is one divider between them.
  const blocks = Object.entries(filters).flatMap(([key, filter]) => {
    if (!filter.showInModal || !hasFilterInput(filter.type)) return [];
    return [{ key, filter, FilterInput: FILTER_INPUTS[filter.type] }];
  });
  return (
    <ScrollView contentContainerStyle={styles.blocks}>
      {blocks.map(({ key, filter, FilterInput }, index) => (
        <Fragment key={key}>
          {index > 0 && <Divider style={styles.divider} />}
          <FilterInput
            filter={filter}
            value={value[key]}
            onChange={createChangeHandler(key)}
            onShowSearch={() => setSearchedFilterKey(key)}
          />
        </Fragment>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  blocks: { paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingVertical: 30 },
  divider: { marginVertical: 20 },
});
