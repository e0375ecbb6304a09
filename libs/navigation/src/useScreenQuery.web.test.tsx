import {
  CommonActions,
  createNavigationContainerRef,
  createNavigatorFactory,
  NavigationContainer,
  StackActions,
  StackRouter,
  useNavigationBuilder,
} from '@react-navigation/native';
import { act, render, renderHook } from '@testing-library/react';
import type { ReactNode } from 'react';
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

/** Renders all screens of the stack, like the app's navigator. */
function StackNavigator({ children }: { children: ReactNode }) {
  const { state, descriptors, NavigationContent } = useNavigationBuilder(StackRouter, { children });
  return <NavigationContent>{state.routes.map(({ key }) => descriptors[key]?.render())}</NavigationContent>;
}

const Stack = createNavigatorFactory(StackNavigator)();
const renderedQueries: object[] = [];
function List() {
  renderedQueries.push(useScreenQuery().query);
  return null;
}

test('in a screen of React Navigation, Back causes no render, but a changed query does', () => {
  const navigation = createNavigationContainerRef();
  render(
    <NavigationContainer ref={navigation}>
      <Stack.Navigator>
        <Stack.Screen name="List" component={List} />
        <Stack.Screen name="Product">{() => null}</Stack.Screen>
      </Stack.Navigator>
    </NavigationContainer>,
  );
  const setSort = (sort: string) => act(() => navigation.dispatch(CommonActions.setParams({ sort })));
  const goBackInBrowser = (url: string) => {
    window.history.replaceState(null, '', url);
    act(() => window.dispatchEvent(new Event('popstate')));
  };
  setSort('price');
  act(() => navigation.dispatch(StackActions.push('Product')));
  renderedQueries.length = 0;
  goBackInBrowser('/product');
  act(() => navigation.dispatch(StackActions.pop()));
  goBackInBrowser('/list?sort=price');
  expect(renderedQueries).toEqual([]);
  setSort('rating');
  expect(renderedQueries).toEqual([{ sort: 'rating' }]);
});
