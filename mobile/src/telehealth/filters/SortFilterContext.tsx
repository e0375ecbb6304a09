import { useUpdateEffect } from '@mirvela/core';
import { type DoctorFilters, toFilterParams } from '@mirvela/data/src/telehealth/toFilterParams';
import type { FilterDescriptor, FilterSortMetadata, SortOption } from '@mirvela/data/src/telehealth/types';
import { createContext, type ReactNode, type SetStateAction, useContext, useState } from 'react';
import { FilterBarStateProvider } from './FilterBarStateProvider';
import type { Selection } from './selection';

type SortValue = SortOption['value'];
type Setter<Value> = (newValue: SetStateAction<Value>) => void;

/** The available filters and sort options of a list, the user's selection, and which editor is open. */
export type SortFilterState = {
  filters: Record<string, FilterDescriptor>;
  sorts: SortOption[];
  selectedFilters: Selection;
  setSelectedFilters: Setter<Selection>;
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
  value?: FilterSortMetadata;
  /**
   * The filters that the list uses now, with the sort order as `ordering`. If the user opens a URL with other filters,
   * those replace the selected filters.
   */
  defaultFilters?: DoctorFilters;
  onFiltersChange?: (filters: DoctorFilters) => void;
  onSortChange?: (sortBy: SortValue) => void;
};

const EMPTY_OBJECT = {};

const splitFilters = ({ ordering, ...selection }: DoctorFilters) => ({
  selection,
  sortBy: ordering ? String(ordering) : null,
});

const serializeFilters = (filters: DoctorFilters) =>
  JSON.stringify(Object.entries(toFilterParams(filters)).sort());

/** Stores the selected filters and sort order of a list. The callbacks report changes, but not the initial values. */
export function SortFilterContextProvider({
  children,
  value: { filters = EMPTY_OBJECT, sorts = [] } = EMPTY_OBJECT,
  defaultFilters: appliedFilters = EMPTY_OBJECT,
  onFiltersChange,
  onSortChange,
}: Props) {
  const [selectedFilters, setSelectedFilters] = useState<Selection>(
    () => splitFilters(appliedFilters).selection,
  );
  const [sortBy, setSortBy] = useState<SortValue>(() => splitFilters(appliedFilters).sortBy);
  const [isFilterModalOpen, setIsFilterModalOpen] = useState(false);
  const [showSortBottomSheet, setShowSortBottomSheet] = useState(false);
  const [activeFilterKey, setActiveFilterKey] = useState<string | null>(null);
  const [selectedFilterForSearching, setSelectedFilterForSearching] = useState<string | null>(null);

  const [previousFilters, setPreviousFilters] = useState(appliedFilters);
  if (previousFilters !== appliedFilters) {
    setPreviousFilters(appliedFilters);
    // `appliedFilters` also changes after `onFiltersChange`. Only replace the selection if the new filters differ from
    // it.
    if (serializeFilters(appliedFilters) !== serializeFilters({ ...selectedFilters, ordering: sortBy })) {
      setSelectedFilters(splitFilters(appliedFilters).selection);
      setSortBy(splitFilters(appliedFilters).sortBy);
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
        showSortBottomSheet,
        setShowSortBottomSheet,
        activeFilterKey,
        setActiveFilterKey,
        selectedFilterForSearching,
        setSelectedFilterForSearching,
      }}
    >
      <FilterBarStateProvider>{children}</FilterBarStateProvider>
    </SortFilterContext.Provider>
  );
}
