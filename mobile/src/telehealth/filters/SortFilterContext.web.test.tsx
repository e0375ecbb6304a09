import type { DoctorFilters } from '@mirvela/data/src/telehealth/toFilterParams';
import { act, renderHook } from '@testing-library/react';
import type { ReactNode } from 'react';
import { SortFilterContextProvider, usePlpFilterSortContext } from './SortFilterContext';

test('reports only changes, and replaces the selection when a link changes the default filters', () => {
  let defaultFilters: DoctorFilters = { specialty: ['3'], ordering: '-rating' };
  const reportedChanges: unknown[] = [];
  const wrapper = ({ children }: { children: ReactNode }) => (
    <SortFilterContextProvider
      defaultFilters={defaultFilters}
      onFiltersChange={(filters) => reportedChanges.push({ filters })}
      onSortChange={(sortBy) => reportedChanges.push({ sortBy })}
    >
      {children}
    </SortFilterContextProvider>
  );
  const { result: state, rerender } = renderHook(usePlpFilterSortContext, { wrapper });
  expect(state.current).toMatchObject({ selectedFilters: { specialty: ['3'] }, sortBy: '-rating' });
  expect(reportedChanges).toEqual([]);

  act(() => state.current.setSelectedFilters({ specialty: ['3', 7] }));
  act(() => state.current.setSortBy('-visits'));
  expect(reportedChanges).toEqual([
    { filters: { specialty: ['3', 7], ordering: '-rating' } },
    { sortBy: '-visits' },
  ]);
  // Other programs pass a new object in each render, and may never update the filters in it.
  defaultFilters = { ...defaultFilters };
  rerender();
  expect(state.current.selectedFilters).toEqual({ specialty: ['3', 7] });
  // After a change, the list passes the same filters to the provider as `defaultFilters`, but with numbers as text.
  defaultFilters = { specialty: ['3', '7'], ordering: '-visits' };
  rerender();
  expect(state.current.selectedFilters).toEqual({ specialty: ['3', 7] });

  defaultFilters = { city: ['5'] };
  rerender();
  expect(state.current).toMatchObject({ selectedFilters: { city: ['5'] }, sortBy: null });
});

test('setters throw an error outside a provider', () => {
  const { result } = renderHook(usePlpFilterSortContext);
  expect(() => result.current.setSortBy('-rating')).toThrow('setSortBy function is not implemented');
});
