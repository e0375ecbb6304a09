import { type QueryParams, useScreenQuery } from '@mirvela/navigation';
import { act, renderHook } from '@testing-library/react';
import { useState } from 'react';
import { useFilter } from './useFilter';
import { useMobileFilter } from './useMobileFilter';

let address: QueryParams;
let goTo: (query: QueryParams) => void;
let hasAddress: boolean;

jest.mock('@mirvela/navigation', () => ({ useScreenQuery: jest.fn() }));

jest.mocked(useScreenQuery).mockImplementation(() => {
  const [query, setQuery] = useState(address);
  goTo = (next) => {
    address = next;
    setQuery(next);
  };
  return { query, replaceQuery: (next) => hasAddress && goTo(next) };
});

const later = (time: number) => act(() => jest.advanceTimersByTime(time));

beforeEach(() => {
  jest.useFakeTimers();
  address = {};
  hasAddress = true;
});

const OPTIONS = { debouncedFilters: ['name'] };

test.each([true, false])('no change forgets another one (with an address: %s)', (shows) => {
  hasAddress = shows;
  const { result } = renderHook(() => useMobileFilter({ city: 'تهران' }, OPTIONS));
  act(() => result.current.onChangeFilter('name', 'سارا'));
  later(900);
  if (shows) expect(address).toEqual({});
  act(() => {
    result.current.onChangeFilter('online', true);
    result.current.onChangeFilter('ordering', '');
  });
  later(0);
  expect(result.current.filter).toEqual({ city: 'تهران', name: 'سارا', online: true, ordering: '' });
  expect(address).toEqual(shows ? { city: 'تهران', name: 'سارا', online: 'true' } : {});
});

test('the starting filter reaches the address after a while, an empty one never', () => {
  const empty = renderHook(() => useMobileFilter());
  const { result } = renderHook(() => useMobileFilter({ city: 'تهران' }));
  later(499);
  expect([address, result.current.initialized]).toEqual([{}, false]);
  later(1);
  expect([address, result.current.initialized]).toEqual([{ city: 'تهران' }, true]);
  expect(empty.result.current.initialized).toBe(false);
});

test('pages stand in the address alone, until the list begins anew', () => {
  address = { city: 'تهران' };
  const { result, rerender } = renderHook(
    ({ search }) => useMobileFilter(undefined, { resetPaginationDeps: [search] }),
    { initialProps: { search: '' } },
  );
  act(() => result.current.onChangePagination(3));
  later(0);
  expect(address).toEqual({ city: 'تهران', offset: '20' });
  act(() => result.current.onChangePagination(3, 'start', 40));
  later(0);
  expect(address).toEqual({ city: 'تهران', offset: '20', start: '80' });
  expect(result.current.filter).toEqual({ city: 'تهران' });
  rerender({ search: 'درد' });
  later(0);
  expect(address).toEqual({ city: 'تهران', start: '80' });
});

test('a link to the open list brings its own filter', () => {
  const { result } = renderHook(() => useMobileFilter({ city: 'تهران' }));
  later(500);
  act(() => goTo({ online: 'true' }));
  expect(result.current.filter).toEqual({ online: true });
});

test('with texts alone, a change leads back to the first page', () => {
  address = { online: 'true', offset: '20' };
  const { result } = renderHook(() => useFilter());
  expect(result.current.filter).toEqual({ online: 'true', offset: '20' });
  act(() => result.current.onChangeFilter('city', 'تهران'));
  later(0);
  expect(address).toEqual({ online: 'true', city: 'تهران' });
});
