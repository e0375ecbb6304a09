import { type QueryParams, useScreenQuery } from '@mirvela/navigation';
import { act, renderHook } from '@testing-library/react';
import { useState } from 'react';
import { useFilter } from './useFilter';
import { useMobileFilter } from './useMobileFilter';

let urlQuery: QueryParams;
let openQuery: (query: QueryParams) => void;
let isUrlWritable: boolean;

jest.mock('@mirvela/navigation', () => ({ useScreenQuery: jest.fn() }));

jest.mocked(useScreenQuery).mockImplementation(() => {
  const [query, setQuery] = useState(urlQuery);
  openQuery = (next) => {
    urlQuery = next;
    setQuery(next);
  };
  return { query, replaceQuery: (next) => isUrlWritable && openQuery(next) };
});

const advanceTime = (time: number) => act(() => jest.advanceTimersByTime(time));

beforeEach(() => {
  jest.useFakeTimers();
  urlQuery = {};
  isUrlWritable = true;
});

const OPTIONS = { debouncedFilters: ['name'] };

test.each([true, false])('several changes in a row are all kept (screen with a URL: %s)', (hasUrl) => {
  isUrlWritable = hasUrl;
  const { result } = renderHook(() => useMobileFilter({ city: 'تهران' }, OPTIONS));
  act(() => result.current.onChangeFilter('name', 'سارا'));
  advanceTime(900);
  if (hasUrl) expect(urlQuery).toEqual({});
  act(() => {
    result.current.onChangeFilter('online', true);
    result.current.onChangeFilter('ordering', '');
  });
  advanceTime(0);
  expect(result.current.filter).toEqual({ city: 'تهران', name: 'سارا', online: true, ordering: '' });
  expect(urlQuery).toEqual(hasUrl ? { city: 'تهران', name: 'سارا', online: 'true' } : {});
});

test('the initial filter is written to the URL after 500 ms, an empty one is not', () => {
  const empty = renderHook(() => useMobileFilter());
  const { result } = renderHook(() => useMobileFilter({ city: 'تهران' }));
  advanceTime(499);
  expect([urlQuery, result.current.initialized]).toEqual([{}, false]);
  advanceTime(1);
  expect([urlQuery, result.current.initialized]).toEqual([{ city: 'تهران' }, true]);
  expect(empty.result.current.initialized).toBe(false);
});

test('the page offset is only in the URL, and is removed when resetPaginationDeps change', () => {
  urlQuery = { city: 'تهران' };
  const { result, rerender } = renderHook(
    ({ search }) => useMobileFilter(undefined, { resetPaginationDeps: [search] }),
    { initialProps: { search: '' } },
  );
  act(() => result.current.onChangePagination(3));
  advanceTime(0);
  expect(urlQuery).toEqual({ city: 'تهران', offset: '20' });
  act(() => result.current.onChangePagination(3, 'start', 40));
  advanceTime(0);
  expect(urlQuery).toEqual({ city: 'تهران', offset: '20', start: '80' });
  expect(result.current.filter).toEqual({ city: 'تهران' });
  rerender({ search: 'درد' });
  advanceTime(0);
  expect(urlQuery).toEqual({ city: 'تهران', start: '80' });
});

test('a link to the open list replaces its filter', () => {
  const { result } = renderHook(() => useMobileFilter({ city: 'تهران' }));
  advanceTime(500);
  act(() => openQuery({ online: 'true' }));
  expect(result.current.filter).toEqual({ online: true });
});

test('useFilter keeps all values as strings and returns to the first page after a change', () => {
  urlQuery = { online: 'true', offset: '20' };
  const { result } = renderHook(() => useFilter());
  expect(result.current.filter).toEqual({ online: 'true', offset: '20' });
  act(() => result.current.onChangeFilter('city', 'تهران'));
  advanceTime(0);
  expect(urlQuery).toEqual({ online: 'true', city: 'تهران' });
});
