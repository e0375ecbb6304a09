/*
 * Builds a bottom tab navigator whose tabs all render the same page, so they differ by route name
 * alone. One list feeds both the screens and the custom tab bar. The page takes its heading from
 * the route, offers buttons that navigate elsewhere and adds forty lines so that there is
 * something to scroll. Its header shows the scroll offset, which it reads from the page's context.
 */
import { goTo, PAGES } from '@mirvela/navigation';
import { AnimatedText } from '@mirvela/ui/src/basics/AnimatedText';
import { Button } from '@mirvela/ui/src/basics/Button';
import { usePage } from '@mirvela/ui/src/basics/PageContext';
import { Header } from '@mirvela/ui/src/header/Header';
import { Page } from '@mirvela/ui/src/page/Page';
import { BottomTabBar, type TabItem } from '@mirvela/ui/src/tab-bar/BottomTabBar';
import { Text } from '@mirvela/ui/src/theme/Text';
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { useRoute } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { useDerivedValue } from 'react-native-reanimated';

const Tab = createBottomTabNavigator();
const { HOME, E_COMMERCE, TELEHEALTH, COMMUNITY, ARTICLES } = PAGES.MAIN_TAB.STACK;

/**
 * An entry here becomes both a screen and an item for the tab bar, so `name` must be the route
 * name from PAGES. The order counts: the first entry is the tab that opens when the URL names no
 * other.
 */
const TABS: TabItem[] = [
  {
    name: HOME.COMPONENT,
    title: 'سیکل',
    icon: 'CycleBorder',
    selectedIcon: 'CycleFilled',
    badgeSlug: 'home',
  },
  {
    name: E_COMMERCE.COMPONENT,
    title: 'فروشگاه',
    icon: 'ECommerceBorder',
    selectedIcon: 'ECommerceFilled',
    badgeSlug: 'eCommerce',
  },
  {
    name: TELEHEALTH.COMPONENT,
    title: 'کلینیک',
    icon: 'TelehealthBorder',
    selectedIcon: 'TelehealthFilled',
    badgeSlug: 'telehealth',
    hasBadge: true,
  },
  {
    name: COMMUNITY.COMPONENT,
    title: 'گفتگو',
    icon: 'ForumBorder',
    selectedIcon: 'ForumFilled',
    badgeSlug: 'community',
  },
  {
    name: ARTICLES.COMPONENT,
    title: 'مقالات',
    icon: 'ArticleBorder',
    selectedIcon: 'ArticleFilled',
    badgeSlug: 'articles',
  },
];

/**
 * Pairs of button label and action. The label is also the React key, so two entries must not share
 * one.
 */
const WAYS: [string, () => void][] = [
  ['جستجو', () => goTo('ProductSearch')],
  ['خطا', () => goTo('NoInternet')],
  ['در حال توسعه', () => goTo('Pregnancy')],
  ['مقاله', () => goTo('ArticleDetails', { articleId: 12 })],
  ['پزشک', () => goTo('DoctorDetail', { categoryId: 3, id: 7 })],
];

/** Follows the page from its header. */
function Offset() {
  // The offset comes from the context of a surrounding `Page`, so this component has to be
  // rendered within one, here through its header.
  const { offsetY } = usePage();
  // Recomputed when the offset changes, without a React render per scroll step. Rounding keeps the
  // text short: an offset of 12.6 shows as 13.
  const text = useDerivedValue(() => String(Math.round(offsetY.get())));
  return <AnimatedText testID="offset" text={text} />;
}

/**
 * The tabs share this component but mount it separately, so they have separate scroll positions.
 */
function TabPage() {
  const { name } = useRoute();
  return (
    <Page
      isScrollable
      useAnimatedScroll
      header={
        <Header
          hasAvatar
          hasBack={false}
          rightActions={[<View key="space" />]}
          leftActions={[<Offset key="offset" />]}
        />
      }
    >
      <Text role="heading">{name}</Text>
      <View style={styles.ways}>
        {WAYS.map(([label, go]) => (
          <Button key={label} type="outlined" label={label} onPress={go} />
        ))}
      </View>
      {Array.from({ length: 40 }, (_, index) => `سطر ${index + 1}`).map((line) => (
        <Text key={line} style={styles.line}>
          {line}
        </Text>
      ))}
    </Page>
  );
}

/**
 * The navigator's own header is off because `Page` brings one. The spread hands the navigation
 * state to the tab bar.
 */
export const Tabs = () => (
  <Tab.Navigator
    screenOptions={{ headerShown: false }}
    tabBar={(props) => <BottomTabBar {...props} tabs={TABS} />}
  >
    {TABS.map(({ name }) => (
      <Tab.Screen key={name} name={name} component={TabPage} />
    ))}
  </Tab.Navigator>
);

const styles = StyleSheet.create({
  ways: { flexDirection: 'row-reverse', flexWrap: 'wrap', gap: 8, marginVertical: 16 },
  line: { paddingVertical: 12 },
});
