import { useUpdateEffect } from '@mirvela/core';
import { type DoctorFilters, toFilterParams } from '@mirvela/data/src/telehealth/toFilterParams';
import type { FilterDescriptor, FilterSortMetadata, SortOption } from '@mirvela/data/src/telehealth/types';
import { createContext, type ReactNode, type SetStateAction, useContext, useState } from 'react';
import { FilterBarStateProvider } from './FilterBarStateProvider';
import type { SelectedFilters } from './selection';

type SortValue = SortOption['value'];
type Setter<Value> = (newValue: SetStateAction<Value>) => void;

/** The available filters and sort options of a list, the user's selection, and which editor is open. */
export type SortFilterState = {
  filters: Record<string, FilterDescriptor>;
  sorts: SortOption[];
  selectedFilters: SelectedFilters;
  setSelectedFilters: Setter<SelectedFilters>;
  sortBy: SortValue;
  setSortBy: Setter<SortValue>;
  isFilterModalOpen: boolean;
  setIsFilterModalOpen: Setter<boolean>;
  showSortBottomSheet: boolean;
  setShowSortBottomSheet: Setter<boolean>;
  /** Key of the filter whose bottom sheet is open. */
  activeFilterKey: string | null;
  setActiveFilterKey: Setter<string | null>;
  /** Key of the filter whose options the user is searching in the modal. The other filters are hidden meanwhile. */
  selectedFilterForSearching: string | null;
  setSelectedFilterForSearching: Setter<string | null>;
};

const throwMissingProvider = (name: string) => () => {
  throw new Error(`${name} function is not implemented`);
};

export const SortFilterContext = createContext<SortFilterState>({
  filters: {},
  sorts: [],
  selectedFilters: {},
  setSelectedFilters: throwMissingProvider('setSelectedFilters'),
  sortBy: null,
  setSortBy: throwMissingProvider('setSortBy'),
  isFilterModalOpen: false,
  setIsFilterModalOpen: throwMissingProvider('setShowFilterModal'),
  showSortBottomSheet: false,
  setShowSortBottomSheet: throwMissingProvider('setShowSortBottomSheet'),
  activeFilterKey: null,
  setActiveFilterKey: throwMissingProvider('setActiveFilterKey'),
  selectedFilterForSearching: null,
  setSelectedFilterForSearching: throwMissingProvider('setSelectedFilterForSearching'),
});

export const usePlpFilterSortContext = () => useContext(SortFilterContext);

type Props = {
  children: ReactNode;
  /** The available filters and sort options. Undefined until they have loaded. */
  value?: FilterSortMetadata;
  /**
   * The filters that the list uses, with the sort order as `ordering`. If they change, for example because the user has
   * opened a URL with other filters, they replace the selected filters.
   */
  defaultFilters?: DoctorFilters;
  onFiltersChange?: (filters: DoctorFilters) => void;
  onSortChange?: (sortBy: SortValue) => void;
};

const EMPTY_OBJECT = {};

const separateSortOrder = ({ ordering: sortBy, ...selection }: DoctorFilters) => ({
  selection,
  sortBy: sortBy ? String(sortBy) : null,
});

const serializeFilters = (filters: DoctorFilters) =>
  JSON.stringify(Object.entries(toFilterParams(filters)).sort());

/** Stores the selected filters and sort order of a list. The callbacks report changes, but not the initial values. */
export function SortFilterContextProvider({
  children,
  value: availableOptions,
  defaultFilters: appliedFilters = EMPTY_OBJECT,
  onFiltersChange,
  onSortChange,
}: Props) {
  const { filters = EMPTY_OBJECT, sorts = [] } = availableOptions ?? {};
  const [selectedFilters, setSelectedFilters] = useState<SelectedFilters>(
    () => separateSortOrder(appliedFilters).selection,
  );
  const [sortBy, setSortBy] = useState<SortValue>(() => separateSortOrder(appliedFilters).sortBy);
  const [isFilterModalOpen, setIsFilterModalOpen] = useState(false);
  const [isSortSheetOpen, setSortSheetOpen] = useState(false);
  const [openFilterKey, setOpenFilterKey] = useState<string | null>(null);
  const [searchedFilterKey, setSearchedFilterKey] = useState<string | null>(null);

  // Compare the content, because a caller may pass a new object with the same filters in each render.
  const appliedFiltersText = serializeFilters(appliedFilters);
  const [previousFiltersText, setPreviousFiltersText] = useState(appliedFiltersText);
  if (previousFiltersText !== appliedFiltersText) {
    setPreviousFiltersText(appliedFiltersText);
    // `appliedFilters` also changes after the user has selected a filter here. Then there is nothing to replace.
    if (appliedFiltersText !== serializeFilters({ ...selectedFilters, ordering: sortBy })) {
      setSelectedFilters(separateSortOrder(appliedFilters).selection);
      setSortBy(separateSortOrder(appliedFilters).sortBy);
    }
  }

  useUpdateEffect(() => {
    onFiltersChange?.(sortBy ? { ...selectedFilters, ordering: sortBy } : selectedFilters);
  }, [selectedFilters]);
  useUpdateEffect(() => {
    onSortChange?.(sortBy);
  }, [sortBy]);

  return (
    <SortFilterContext.Provider
      value={{
        filters,
        sorts,
        selectedFilters,
        setSelectedFilters,
        sortBy,
        setSortBy,
        isFilterModalOpen,
        setIsFilterModalOpen,
        showSortBottomSheet: isSortSheetOpen,
        setShowSortBottomSheet: setSortSheetOpen,
        activeFilterKey: openFilterKey,
        setActiveFilterKey: setOpenFilterKey,
        selectedFilterForSearching: searchedFilterKey,
        setSelectedFilterForSearching: setSearchedFilterKey,
      }}
    >
      <FilterBarStateProvider>{children}</FilterBarStateProvider>
    </SortFilterContext.Provider>
  );
}
