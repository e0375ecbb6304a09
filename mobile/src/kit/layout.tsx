/*
 * Renders pages from sections that a layout query returns, passing each section to
 * `BlockDataWrapper` with its layout type and index. Clinic and shop are tabs built on one shared
 * component, while the product and the basket are stack screens with their own queries. The
 * remaining routes fall back to `Place`, so a link from a block to another page still arrives
 * somewhere visible. Navigation mounts once the user's experiments have been fetched.
 */
import { MAX_CONTAINER_WIDTH } from '@mirvela/core';
import { useUserExperiments } from '@mirvela/data/src/account/experiments';
import { LayoutType } from '@mirvela/data/src/layouts/enums';
import { useInvalidateLayoutQuery, useLayoutQuery } from '@mirvela/data/src/layouts/layouts';
import { BlockDataWrapper } from '@mirvela/layout/src/BlockDataWrapper';
import { convertPagesToLinking, navigationRef, PAGES, useParams } from '@mirvela/navigation';
import { Header } from '@mirvela/ui/src/header/Header';
import { BottomSheetProvider } from '@mirvela/ui/src/overlay/hosts';
import { Page } from '@mirvela/ui/src/page/Page';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { Toast } from '@mirvela/ui/src/toast/Toast';
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import type { ComponentType } from 'react';
import { Place } from './frame/Place';
import { Session } from './Session';

/**
 * Kept outside the components so that blocks receive the same object on each render.
 */
const BIG_TITLES = { titleStyle: { fontSize: 18 } };

type HomeProps = { title: string; layoutType: LayoutType; slug: string };

/**
 * Layout type and slug together select the layout, and the same pair goes to the invalidation
 * hook, so that it applies to the layout shown here.
 */
function Home({ title, layoutType, slug }: HomeProps) {
  const { data: sections, isLoading, isError } = useLayoutQuery(layoutType, slug, true, true);
  const { invalidate } = useInvalidateLayoutQuery(layoutType, slug);
  // Only the shop's blocks receive a way to invalidate their layout. For other types the spread
  // adds no prop at all, rather than one that is undefined.
  const ownProps = layoutType === LayoutType.E_COMMERCE ? { invalidateLayout: invalidate } : {};
  return (
    <Page
      isScrollable
      hasHorizontalPadding={false}
      isLoading={isLoading}
      isError={isError}
      header={<Header title={title} />}
    >
      {sections?.map((section, index) => (
        <BlockDataWrapper key={section.id} {...section} {...{ layoutType, index }} {...ownProps} />
      ))}
    </Page>
  );
}

const Clinic = () => <Home title="کلینیک" layoutType={LayoutType.TELEHEALTH} slug="homepage-v2" />;
const Shop = () => <Home title="فروشگاه" layoutType={LayoutType.E_COMMERCE} slug="homepage" />;

/** Recommendations stand at the end of a page that has more to show than them. */
const marginsOf = (index: number, count: number) => ({
  ...(index === 0 && { marginTop: 16 }),
  ...(index === count - 1 && { marginBottom: 16 }),
});

function Product() {
  const { id } = useParams('ProductPDP');
  // A missing id would become the slug 'undefined', so the third argument is false in that case.
  // Until data arrives, the empty default lets the page map over the sections without a check.
  const { data: sections = [], isLoading } = useLayoutQuery(LayoutType.PDP, String(id), Boolean(id));
  return (
    <Page isScrollable hasHorizontalPadding={false} isLoading={isLoading} header={<Header title="کالا" />}>
      {sections.map((section, index) => (
        <BlockDataWrapper
          key={section.id}
          {...section}
          layoutType={LayoutType.PDP}
          index={index}
          defaultBlockProps={BIG_TITLES}
          style={marginsOf(index, sections.length)}
        />
      ))}
    </Page>
  );
}

/**
 * In React Query a stale time of 0 makes data stale as soon as it arrives, so a block that mounts
 * again fetches again instead of relying on the cache.
 */
const ALWAYS_STALE = { staleTime: 0 };

/**
 * Differs from the product page in its fixed slug and in the query options given to its blocks.
 * `marginsOf` spaces both alike: of three sections the first gets 16 above and the third 16 below,
 * while a single section gets both.
 */
function Basket() {
  const { data: sections = [], isLoading } = useLayoutQuery(
    LayoutType.BASKET,
    'checkout-1',
    true,
    false,
    false,
    0,
  );
  return (
    <Page
      isScrollable
      hasHorizontalPadding={false}
      isLoading={isLoading}
      header={<Header title="سبد خرید" />}
    >
      {sections.map((section, index) => (
        <BlockDataWrapper
          key={section.id}
          {...section}
          layoutType={LayoutType.BASKET}
          index={index}
          defaultBlockProps={BIG_TITLES}
          queryProps={ALWAYS_STALE}
          style={marginsOf(index, sections.length)}
        />
      ))}
    </Page>
  );
}

const Tab = createBottomTabNavigator();
/**
 * Takes out the two tabs that have real pages. The rest get `Place` below, and no name is
 * registered twice, which React Navigation would reject.
 */
const { E_COMMERCE, TELEHEALTH, ...otherTabs } = PAGES.MAIN_TAB.STACK;

/**
 * The tab bar renders nothing, so tabs are reached by address or by navigation from a block. The
 * clinic comes first and is therefore the default tab.
 */
const Tabs = () => (
  <Tab.Navigator screenOptions={{ headerShown: false }} tabBar={() => null}>
    <Tab.Screen name={TELEHEALTH.COMPONENT} component={Clinic} />
    <Tab.Screen name={E_COMMERCE.COMPONENT} component={Shop} />
    {Object.values(otherTabs).map(({ COMPONENT }) => (
      <Tab.Screen key={COMPONENT} name={COMPONENT} component={Place} />
    ))}
  </Tab.Navigator>
);

const Stack = createNativeStackNavigator();
/**
 * Lists just the routes with a page of their own; a name that is absent here gives undefined,
 * which `Screens` replaces with `Place`.
 */
const SCREENS: Record<string, ComponentType> = {
  [PAGES.MAIN_TAB.COMPONENT]: Tabs,
  [PAGES.PRODUCT_PDP.COMPONENT]: Product,
  [PAGES.BASKET.COMPONENT]: Basket,
};

/**
 * Limits the width on large windows and centres the screen with auto margins.
 */
const column = { width: '100%', maxWidth: MAX_CONTAINER_WIDTH, marginHorizontal: 'auto' } as const;
/**
 * Built from the same PAGES as the stack's screens, so each address under kit/layout/ leads to a
 * registered name.
 */
const linking = { prefixes: [], config: { screens: convertPagesToLinking(PAGES, 'kit/layout/') } };

function Screens() {
  // The start loads them before any page opens.
  const { isFetched } = useUserExperiments(true, true);
  // Returning before the container exists means that no screen mounts and no layout query starts
  // too early. `isFetched` is also true after a failure, so an error does not block the pages.
  if (!isFetched) return null;
  return (
    <NavigationContainer ref={navigationRef} linking={linking}>
      <Stack.Navigator screenOptions={{ headerShown: false, contentStyle: column }}>
        {Object.values(PAGES).map(({ COMPONENT }) => (
          <Stack.Screen key={COMPONENT} name={COMPONENT} component={SCREENS[COMPONENT] ?? Place} />
        ))}
      </Stack.Navigator>
    </NavigationContainer>
  );
}

/** The pages that the server describes, each under its own address: /kit/layout/telehealth. */
export default function Layout() {
  // `Screens` fetches as soon as it mounts, so it has to stand inside `Session`. Sheets and toasts
  // wrap the navigation and thus outlive a change of screen.
  return (
    <ThemeProvider>
      <BottomSheetProvider>
        <Toast.Provider>
          <Session>
            <Screens />
          </Session>
        </Toast.Provider>
      </BottomSheetProvider>
    </ThemeProvider>
  );
}
