import { FetchApi } from '@mirvela/data/src/client/FetchApi';
import { QueryClientProvider } from '@mirvela/data/src/query/QueryClientProvider';
import { StateManagementProvider } from '@mirvela/data/src/store/StateManagementProvider';
import { useCheckout } from '@mirvela/shop/src/basket/useCheckout';
import { SaleorFetchApi } from '@mirvela/shop/src/client';
import { PageContext } from '@mirvela/ui/src/basics/PageContext';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { NavigationRouteContext } from '@react-navigation/native';
import { render, renderHook, waitFor } from '@testing-library/react';
import type { ComponentProps, ComponentType, JSXElementConstructor, ReactNode } from 'react';
import { makeMutable } from 'react-native-reanimated';

// The app loads this library with `import()`. In tests, the module then has no `default` export without this line.
jest.mock('dompurify', () => ({ __esModule: true, default: jest.requireActual('dompurify') }));

// jsdom doesn't have this function.
Element.prototype.scrollBy ??= () => {};

// biome-ignore lint/suspicious/noExplicitAny: the type of any component
type AnyComponent = JSXElementConstructor<any>;

type ComponentName<Entry> = {
  [Name in keyof Entry]: Name extends Capitalize<Name & string>
    ? Entry[Name] extends AnyComponent
      ? Name
      : never
    : never;
}[keyof Entry];

/** For each component of an entry file, its props, and texts, labels or URLs that it must then show. */
export type ComponentTable<Entry> = {
  [Name in ComponentName<Entry>]: [
    props: Entry[Name] extends AnyComponent ? ComponentProps<Entry[Name]> : never,
    ...expectedContents: string[],
  ];
};

/** For each other export of an entry file, a function that uses it, and the expected result. */
export type ValueTable<Entry> = {
  [Name in Exclude<keyof Entry, ComponentName<Entry>>]: [useValue: () => unknown, expectedValue: unknown];
};

/** Loads the basket, as the header of the shop does. Other components only read the cached basket. */
function BasketLoader() {
  useCheckout();
  return null;
}

const PAGE = { offsetY: makeMutable(0) };
const ROUTE = { key: 'screen', name: 'DoctorDetail', params: { id: '7', categoryId: '3' } };

/**
 * The context that each program provides. Don't add providers of the app, such as `OverlayHost` or `SafeAreaProvider`:
 * the components must work without them.
 */
export const Providers = ({ children }: { children: ReactNode }) => (
  <StateManagementProvider>
    <QueryClientProvider>
      <ThemeProvider>
        <BasketLoader />
        <PageContext value={PAGE}>
          <NavigationRouteContext value={ROUTE}>{children}</NavigationRouteContext>
        </PageContext>
      </ThemeProvider>
    </QueryClientProvider>
  </StateManagementProvider>
);

/** Mocks the servers. `responses` contains a response for each path. The shop has one basket. */
export function mockServers(responses: Record<string, unknown>, basket?: object) {
  const get = async (path: string) => ({ data: responses[path.replace(/\?.*/, '')] ?? {} });
  const checkouts = { edges: [{ node: basket }] };
  const post = async () => ({ data: { data: { me: { checkouts } } } });
  Object.assign(FetchApi, { instance: { get, post: get } });
  Object.assign(SaleorFetchApi, { instance: { post } });
}

/** Creates a ref for a component whose handle must have these methods. */
export const expectMethods =
  <Name extends string>(...names: Name[]) =>
  (handle: Record<Name, unknown> | null) => {
    if (handle) expect(names.map((name) => typeof handle[name])).toEqual(names.map(() => 'function'));
  };

/** Renders all components of an entry file with the props in the table, and uses all its other exports. */
export function testEntry<Entry extends object>(
  entry: Entry,
  components: ComponentTable<Entry>,
  values: ValueTable<Entry>,
  wrapper: ComponentType<{ children: ReactNode }> = Providers,
) {
  const componentRows = Object.entries<[props: object, ...expectedContents: string[]]>(components);
  test.each(componentRows)('%s renders its props', async (name, [props, ...expectedContents]) => {
    const Component = entry[name as keyof Entry] as ComponentType;
    const { container } = render(<Component {...props} />, { wrapper });
    const expectContents = () => {
      const html = document.body.innerHTML;
      expect(expectedContents.filter((content) => !html.includes(content))).toEqual([]);
    };
    await waitFor(expectContents, { timeout: 10_000, onTimeout: (error) => error });
    // Other programs show the component on their own page. Only a modal may contain one.
    expect(container.querySelector('main')).toBeNull();
  });

  const valueRows = Object.entries<[useValue: () => unknown, expectedValue: unknown]>(values);
  test.each(valueRows)('%s has the expected value', (_name, [useValue, expectedValue]) => {
    const { result } = renderHook(useValue, { wrapper });
    expect(result.current).toEqual(expectedValue);
  });
}
