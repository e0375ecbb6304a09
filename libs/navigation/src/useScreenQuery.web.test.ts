import { act, renderHook } from '@testing-library/react';
import { useScreenQuery } from './useScreenQuery';

test('without React Navigation, the query of the URL is read and replaced, also after Back', () => {
  window.history.replaceState({ id: 1 }, '', '/list?name=%D8%AF%D8%B1%D8%AF#top');
  const { result } = renderHook(() => useScreenQuery());
  expect(result.current.query).toEqual({ name: 'درد' });
  act(() => result.current.replaceQuery({ 'category[0]': 'a b+c' }));
  expect(result.current.query).toEqual({ 'category[0]': 'a b+c' });
  expect(renderHook(() => useScreenQuery()).result.current.query).toEqual({ 'category[0]': 'a b+c' });
  expect(window.location).toMatchObject({ pathname: '/list', hash: '#top' });
  expect(window.history.state).toEqual({ id: 1 });

  window.history.replaceState(null, '', '/list?page=2');
  act(() => window.dispatchEvent(new Event('popstate')));
  expect(result.current.query).toEqual({ page: '2' });
});
