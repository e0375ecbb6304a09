import type { DoctorFilters } from '@mirvela/data/src/telehealth/toFilterParams';
import { act, renderHook } from '@testing-library/react';
import type { ReactNode } from 'react';
import { SortFilterContextProvider, usePlpFilterSortContext } from './SortFilterContext';

test('tells of changes alone, and follows a link that leads to the open list', () => {
  let given: DoctorFilters = { specialty: ['3'], ordering: '-rating' };
  const told: unknown[] = [];
  const wrapper = ({ children }: { children: ReactNode }) => (
    <SortFilterContextProvider
      defaultFilters={given}
      onFiltersChange={(filters) => told.push(filters)}
      onSortChange={(sortBy) => told.push(sortBy)}
    >
      {children}
    </SortFilterContextProvider>
  );
  const { result: state, rerender } = renderHook(usePlpFilterSortContext, { wrapper });
  expect(state.current).toMatchObject({ selectedFilters: { specialty: ['3'] }, sortBy: '-rating' });
  expect(told).toEqual([]);

  act(() => state.current.setSelectedFilters({ specialty: ['3', 7] }));
  act(() => state.current.setSortBy('-visits'));
  expect(told).toEqual([{ specialty: ['3', 7], ordering: '-rating' }, '-visits']);
  // The list hands back what it was told.
  given = { specialty: ['3', '7'], ordering: '-visits' };
  rerender();
  expect(state.current.selectedFilters).toEqual({ specialty: ['3', 7] });

  given = { city: ['5'] };
  rerender();
  expect(state.current).toMatchObject({ selectedFilters: { city: ['5'] }, sortBy: null });
});

test('nothing can be changed outside a list', () => {
  const { result } = renderHook(usePlpFilterSortContext);
  expect(() => result.current.setSortBy('-rating')).toThrow('setSortBy function is not implemented');
});
