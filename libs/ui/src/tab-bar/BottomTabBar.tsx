import { isWeb, MAX_CONTAINER_WIDTH } from '@mirvela/core';
import { type NavigationBadge, useNavigationBadgeQuery } from '@mirvela/data/src/frame/badges';
import type { NavigationBadgeSlug } from '@mirvela/data/src/frame/enums';
import type { TabName } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { useContext, useEffect } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { Badge } from '../basics/Badge';
import { Press } from '../basics/Press';
import { ShrinkToFitText } from '../basics/ShrinkToFitText';
import { Icon } from '../icons/Icon';
import type { IconName } from '../icons/names';
import { useRegisterBottomBar } from '../overlay/layers';
import { MaxTextScaleContext } from '../theme/MaxTextScaleContext';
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
  /** The key of this tab's badge in the server's response. */
  badgeSlug: NavigationBadgeSlug;
  /**
   * Whether the icon gets a plain dot if the server sends no badge for this tab. A badge from the server replaces it.
   */
  hasBadge?: boolean;
};

type Route = { name: string; key: string };
type TabPress = { type: 'tabPress'; target?: string; canPreventDefault: true };

/** `state` and `navigation` come from React Navigation's tab navigator. */
export type BottomTabBarProps = {
  tabs?: TabItem[];
  state: { index: number; routes: Route[] };
  navigation: {
    emit: (event: TabPress) => { defaultPrevented: boolean };
    navigate: (name: string) => void;
  };
};

const BAR_HEIGHT = 70;
/** Limits the user's font scaling in the labels, because the bar's height is fixed. */
const MAX_LABEL_SCALE = 1.3;
const ACTIVE_TAB_MARK_SIZE = { width: 10, height: 6 };

/** The bar with the app's main tabs. The first tab is at the right edge. */
export function BottomTabBar({ tabs = [], state, navigation }: BottomTabBarProps) {
  const { tokens } = useTheme();
  const safeAreaBottom = useContext(SafeAreaInsetsContext)?.bottom ?? 0;
  const elevationStyle = useElevation();
  const separatorStyle = useDarkModeSeparator();
  const { data: badges } = useNavigationBadgeQuery();
  const focusedRoute = state.routes[state.index];
  const bottomPadding = isWeb ? safeAreaBottom / 2 : 0;
  // The bar is `BAR_HEIGHT + bottomPadding` high. Toasts add the safe-area inset themselves. In browsers, the inset is
  // `2 * bottomPadding`, so subtract it here.
  useRegisterBottomBar(BAR_HEIGHT - bottomPadding, true);

  const selectTab = (name: TabName) => {
    // A press on any tab sends this event to the focused screen, which can stop the navigation with `preventDefault()`.
    const event = navigation.emit({ type: 'tabPress', target: focusedRoute?.key, canPreventDefault: true });
    Analytics.logEvent(AnalyticsEvents[`${name}TabClick`]);
    if (name !== focusedRoute?.name && !event.defaultPrevented) navigation.navigate(name);
  };

  return (
    <View
      role="navigation"
      style={[
        styles.bar,
        { height: BAR_HEIGHT + bottomPadding, backgroundColor: tokens.BACKGROUND.WHITE },
        elevationStyle,
        separatorStyle,
      ]}
    >
      <FocusedTabIndicator
        focusedTabIndex={tabs.findIndex(({ name }) => name === focusedRoute?.name)}
        tabCount={tabs.length}
      />
      <View role="tablist" style={styles.tabs}>
        {tabs.map((tab) => (
          <Tab
            key={tab.name}
            tab={tab}
            isFocused={tab.name === focusedRoute?.name}
            badge={badges?.[tab.badgeSlug]}
            onPress={() => selectTab(tab.name)}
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
          {/* Always render both icons. Otherwise the new icon could appear with a delay when the tab changes. */}
          <Icon name={tab.icon} color={TEXT.REGULAR} opacity={isFocused ? 0 : 1} />
          <Icon
            name={tab.selectedIcon}
            color={PRIMARY.REGULAR}
            opacity={isFocused ? 1 : 0}
            containerStyle={styles.selectedIcon}
          />
          {!badge && tab.hasBadge && <Badge isCircle size={8} containerStyle={styles.dot} />}
        </View>
        {badge && <TabBarBadge {...badge} />}
        <View style={styles.label}>
          <MaxTextScaleContext value={MAX_LABEL_SCALE}>
            <ShrinkToFitText style={{ color: isFocused ? PRIMARY.REGULAR : TEXT.REGULAR }}>
              {tab.title}
            </ShrinkToFitText>
          </MaxTextScaleContext>
        </View>
      </View>
    </Press>
  );
}

/** The small line that slides to the focused tab. */
function FocusedTabIndicator({ focusedTabIndex, tabCount }: { focusedTabIndex: number; tabCount: number }) {
  const { tokens } = useTheme();
  const tabWidth = Math.min(useWindowDimensions().width, MAX_CONTAINER_WIDTH) / tabCount;
  const focusedIndex = Math.max(0, focusedTabIndex);
  const animatedIndex = useSharedValue(focusedIndex);
  useEffect(() => {
    animatedIndex.set(withTiming(focusedIndex, { duration: 500, easing: Easing.elastic(1.1) }));
  }, [focusedIndex, animatedIndex]);
  const indicatorStyle = useAnimatedStyle(() => ({
    transform: [
      { translateX: -(animatedIndex.get() * tabWidth + tabWidth / 2 - ACTIVE_TAB_MARK_SIZE.width / 2) },
    ],
  }));
  return (
    <Animated.View
      testID="mark"
      style={[styles.indicator, { backgroundColor: tokens.PRIMARY.REGULAR }, indicatorStyle]}
    />
  );
}

const styles = StyleSheet.create({
  bar: { alignItems: 'center', zIndex: 50 },
  tabs: { flex: 1, flexDirection: 'row-reverse', width: '100%' },
  tab: { flex: 1, paddingTop: 15 },
  content: { alignItems: 'center' },
  label: { flexDirection: 'row', justifyContent: 'center', alignSelf: 'stretch' },
  selectedIcon: { position: 'absolute', bottom: 0 },
  dot: { position: 'absolute', bottom: 15, left: 16 },
  indicator: { position: 'absolute', top: 5, right: 0, borderRadius: 7, ...ACTIVE_TAB_MARK_SIZE },
});
