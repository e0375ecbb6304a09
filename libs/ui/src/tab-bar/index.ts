export { BottomTabBar, type BottomTabBarProps, type TabItem } from './BottomTabBar';
export { TabBarBadge } from './TabBarBadge';
