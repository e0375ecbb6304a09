import { act, renderHook } from '@testing-library/react';
import { useFilter } from './useFilter';
import { useMobileFilter } from './useMobileFilter';

/** Waits until the hook has written its filter to the URL. */
const flushUrlChange = () => act(() => new Promise((resolve) => setTimeout(resolve, 1)));
const getUrl = () => window.location.pathname + window.location.search;

afterEach(() => Reflect.deleteProperty(window, 'navigation'));

test('outside of React Navigation, the filter contains the page offset and follows other users of the URL', async () => {
  window.history.replaceState(null, '', '/list?city=a');
  const { result: list } = renderHook(() => useFilter());
  const { result: pagination } = renderHook(() => useFilter());
  await flushUrlChange();
  act(() => pagination.current.onChangePagination(3));
  await flushUrlChange();
  expect(getUrl()).toBe('/list?city=a&offset=20');
  for (const { current } of [list, pagination]) expect(current.filter).toEqual({ city: 'a', offset: '20' });
  act(() => list.current.onChangeFilter('city', 'b'));
  await flushUrlChange();
  expect(pagination.current.filter).toEqual({ city: 'b' });
});

test.each([
  ['with the Navigation API', true],
  ['without the Navigation API', false],
])(
  '%s, a change of the filter keeps the URL that another router has opened',
  async (_case, hasNavigationApi) => {
    const navigation = new EventTarget();
    if (hasNavigationApi) Object.assign(window, { navigation });
    window.history.replaceState(null, '', '/list?city=a');
    const { result } = renderHook(() => useFilter());
    await flushUrlChange();

    window.history.pushState(null, '', '/doctors?online=true&preview');
    act(() => void navigation.dispatchEvent(new Event('currententrychange')));
    await flushUrlChange();
    expect(result.current.filter).toEqual(hasNavigationApi ? { online: 'true', preview: '' } : { city: 'a' });
    expect(getUrl()).toBe('/doctors?online=true&preview');
    act(() => result.current.onChangeFilter('sort', 'price'));
    await flushUrlChange();
    expect(result.current.filter).toMatchObject({ online: 'true', sort: 'price' });
    expect(getUrl()).toBe('/doctors?online=true&sort=price');

    // The router opens another URL before the last change has been written.
    act(() => result.current.onChangeFilter('name', 'x'));
    window.history.pushState(null, '', '/doctors?page=2');
    await flushUrlChange();
    expect(getUrl()).toBe('/doctors?page=2');
    expect(result.current.filter).toEqual({ page: '2' });
  },
);

test('setFilters takes effect right after another router has opened a URL', async () => {
  window.history.replaceState(null, '', '/list?city=a');
  const { result } = renderHook(() => useMobileFilter());
  window.history.pushState(null, '', '/doctors?city=b');
  act(() => result.current.setFilters({ online: true }));
  await flushUrlChange();
  expect([getUrl(), result.current.filter]).toEqual(['/doctors?online=true', { online: true }]);
});
