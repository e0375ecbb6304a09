import { useUpdateEffect } from '@mirvela/core';
import { type DoctorFilters, toFilterParams } from '@mirvela/data/src/telehealth/toFilterParams';
import type { FilterDescriptor, FilterSortMetadata, SortOption } from '@mirvela/data/src/telehealth/types';
import { createContext, type ReactNode, type SetStateAction, useContext, useState } from 'react';
import { FilterBarStateProvider } from './filterBarState';
import type { Selection } from './selection';

type SortValue = SortOption['value'];
type Set<Value> = (next: SetStateAction<Value>) => void;

/** What a list can be narrowed and ordered by, what holds of it, and which editor is open. */
export type SortFilterState = {
  filters: Record<string, FilterDescriptor>;
  sorts: SortOption[];
  selectedFilters: Selection;
  setSelectedFilters: Set<Selection>;
  sortBy: SortValue;
  setSortBy: Set<SortValue>;
  isFilterModalOpen: boolean;
  setIsFilterModalOpen: Set<boolean>;
  showSortBottomSheet: boolean;
  setShowSortBottomSheet: Set<boolean>;
  /** The filter whose popup is open. */
  activeFilterKey: string | null;
  setActiveFilterKey: Set<string | null>;
  /** The filter whose options the modal searches, in place of all its blocks. */
  selectedFilterForSearching: string | null;
  setSelectedFilterForSearching: Set<string | null>;
};

const missing = (name: string) => () => {
  throw new Error(`${name} function is not implemented`);
};

export const SortFilterContext = createContext<SortFilterState>({
  filters: {},
  sorts: [],
  selectedFilters: {},
  setSelectedFilters: missing('setSelectedFilters'),
  sortBy: null,
  setSortBy: missing('setSortBy'),
  isFilterModalOpen: false,
  setIsFilterModalOpen: missing('setShowFilterModal'),
  showSortBottomSheet: false,
  setShowSortBottomSheet: missing('setShowSortBottomSheet'),
  activeFilterKey: null,
  setActiveFilterKey: missing('setActiveFilterKey'),
  selectedFilterForSearching: null,
  setSelectedFilterForSearching: missing('setSelectedFilterForSearching'),
});

export const usePlpFilterSortContext = () => useContext(SortFilterContext);

type Props = {
  children: ReactNode;
  value?: FilterSortMetadata;
  /** The list's filter with its sort as `ordering`. One that comes from outside, by a link, takes over. */
  defaultFilters?: DoctorFilters;
  onFiltersChange?: (filters: DoctorFilters) => void;
  onSortChange?: (sortBy: SortValue) => void;
};

const NONE = {};

const read = ({ ordering, ...selection }: DoctorFilters) => ({
  selection,
  sortBy: ordering ? String(ordering) : null,
});

const textOf = (filters: DoctorFilters) => JSON.stringify(Object.entries(toFilterParams(filters)).sort());

/** Holds what is chosen for a list. Tells of each change, not of what it starts with. */
export function SortFilterContextProvider({
  children,
  value: { filters = NONE, sorts = [] } = NONE,
  defaultFilters = NONE,
  onFiltersChange,
  onSortChange,
}: Props) {
  const [selectedFilters, setSelectedFilters] = useState<Selection>(() => read(defaultFilters).selection);
  const [sortBy, setSortBy] = useState<SortValue>(() => read(defaultFilters).sortBy);
  const [isFilterModalOpen, setIsFilterModalOpen] = useState(false);
  const [showSortBottomSheet, setShowSortBottomSheet] = useState(false);
  const [activeFilterKey, setActiveFilterKey] = useState<string | null>(null);
  const [selectedFilterForSearching, setSelectedFilterForSearching] = useState<string | null>(null);

  const [given, setGiven] = useState(defaultFilters);
  if (given !== defaultFilters) {
    setGiven(defaultFilters);
    if (textOf(defaultFilters) !== textOf({ ...selectedFilters, ordering: sortBy })) {
      setSelectedFilters(read(defaultFilters).selection);
      setSortBy(read(defaultFilters).sortBy);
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
