import { isWeb, MAX_CONTAINER_WIDTH } from '@mirvela/core';
import { type NavigationBadge, useNavigationBadgeQuery } from '@mirvela/data/src/frame/badges';
import type { NavigationBadgeSlug } from '@mirvela/data/src/frame/enums';
import type { TabName } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { useEffect } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Badge } from '../basics/Badge';
import { FitText } from '../basics/FitText';
import { Press } from '../basics/Press';
import { Icon } from '../icons/Icon';
import type { IconName } from '../icons/names';
import { useRegisterBar } from '../overlay/layers';
import { MaxTextScale } from '../theme/MaxTextScale';
import { useDarkModeSeparator } from '../theme/useDarkModeSeparator';
import { useElevation } from '../theme/useElevation';
import { useTheme } from '../theme/useTheme';
import { TabBarBadge } from './TabBarBadge';

export type TabItem = {
  /** The name of the tab's screen. */
  name: TabName;
  title: string;
  icon: IconName;
  selectedIcon: IconName;
  /** Under which the server names the tab's badge. */
  badgeSlug: NavigationBadgeSlug;
  /** A plain dot, unless the server has a badge for the tab. */
  hasBadge?: boolean;
};

type Route = { name: string; key: string };
type TabPress = { type: 'tabPress'; target?: string; canPreventDefault: true };

/** Along with the list of tabs: what the tab navigator hands to its bar. */
export type BottomTabBarProps = {
  tabs?: TabItem[];
  state: { index: number; routes: Route[] };
  navigation: {
    emit: (event: TabPress) => { defaultPrevented: boolean };
    navigate: (name: string) => void;
  };
};

const HEIGHT = 70;
/** How many times their size the labels may grow: the bar can't, it would take the room of the page. */
const MOST_TEXT_SCALE = 1.3;
const MARK = { width: 10, height: 6 };

/** The main sections of the app, the first at the right edge. */
export function BottomTabBar({ tabs = [], state, navigation }: BottomTabBarProps) {
  const { tokens } = useTheme();
  const { bottom } = useSafeAreaInsets();
  const elevation = useElevation();
  const separator = useDarkModeSeparator();
  const { data: badges } = useNavigationBadgeQuery();
  const focused = state.routes[state.index];
  const room = isWeb ? bottom / 2 : 0;
  // Messages keep clear of the whole system bar by themselves.
  useRegisterBar(HEIGHT - room, true);

  const press = (name: TabName) => {
    // The screen in front hears of every press, and may keep the user where she is.
    const event = navigation.emit({ type: 'tabPress', target: focused?.key, canPreventDefault: true });
    Analytics.logEvent(AnalyticsEvents[`${name}TabClick`]);
    if (name !== focused?.name && !event.defaultPrevented) navigation.navigate(name);
  };

  return (
    <View
      role="navigation"
      style={[
        styles.bar,
        { height: HEIGHT + room, backgroundColor: tokens.BACKGROUND.WHITE },
        elevation,
        separator,
      ]}
    >
      <Mark position={tabs.findIndex(({ name }) => name === focused?.name)} count={tabs.length} />
      <View role="tablist" style={styles.tabs}>
        {tabs.map((tab) => (
          <Tab
            key={tab.name}
            tab={tab}
            isFocused={tab.name === focused?.name}
            badge={badges?.[tab.badgeSlug]}
            onPress={() => press(tab.name)}
          />
        ))}
      </View>
    </View>
  );
}

type TabProps = { tab: TabItem; isFocused: boolean; badge?: NavigationBadge; onPress: () => void };

function Tab({ tab, isFocused, badge, onPress }: TabProps) {
  const { tokens } = useTheme();
  const { PRIMARY, TEXT } = tokens;
  return (
    <Press
      role="tab"
      aria-selected={isFocused}
      onPress={(event) => {
        event.preventDefault();
        onPress();
      }}
      style={styles.tab}
    >
      <View style={styles.content}>
        <View>
          {/* Both are there from the start, so that the change shows at once. */}
          <Icon name={tab.icon} color={TEXT.REGULAR} opacity={isFocused ? 0 : 1} />
          <Icon
            name={tab.selectedIcon}
            color={PRIMARY.REGULAR}
            opacity={isFocused ? 1 : 0}
            containerStyle={styles.selected}
          />
          {!badge && tab.hasBadge && <Badge isCircle size={8} containerStyle={styles.dot} />}
        </View>
        {badge && <TabBarBadge {...badge} />}
        <View style={styles.label}>
          <MaxTextScale value={MOST_TEXT_SCALE}>
            <FitText style={{ color: isFocused ? PRIMARY.REGULAR : TEXT.REGULAR }}>{tab.title}</FitText>
          </MaxTextScale>
        </View>
      </View>
    </Press>
  );
}

/** The small bar that slides above the focused tab. */
function Mark({ position, count }: { position: number; count: number }) {
  const { tokens } = useTheme();
  const tabWidth = Math.min(useWindowDimensions().width, MAX_CONTAINER_WIDTH) / count;
  const target = Math.max(0, position);
  const place = useSharedValue(target);
  useEffect(() => {
    place.set(withTiming(target, { duration: 500, easing: Easing.elastic(1.1) }));
  }, [target, place]);
  const moving = useAnimatedStyle(() => ({
    transform: [{ translateX: -(place.get() * tabWidth + tabWidth / 2 - MARK.width / 2) }],
  }));
  return (
    <Animated.View testID="mark" style={[styles.mark, { backgroundColor: tokens.PRIMARY.REGULAR }, moving]} />
  );
}

const styles = StyleSheet.create({
  bar: { alignItems: 'center', zIndex: 50 },
  tabs: { flex: 1, flexDirection: 'row-reverse', width: '100%' },
  tab: { flex: 1, paddingTop: 15 },
  content: { alignItems: 'center' },
  label: { flexDirection: 'row', justifyContent: 'center', alignSelf: 'stretch' },
  selected: { position: 'absolute', bottom: 0 },
  dot: { position: 'absolute', bottom: 15, left: 16 },
  mark: { position: 'absolute', top: 5, right: 0, borderRadius: 7, ...MARK },
});
