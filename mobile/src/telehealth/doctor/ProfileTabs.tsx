import { isWeb, useReducedMotion } from '@mirvela/core';
import { TagsScroller } from '@mirvela/ui/src/sections/TagsScroller';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useDarkModeSeparator } from '@mirvela/ui/src/theme/useDarkModeSeparator';
import { useElevation } from '@mirvela/ui/src/theme/useElevation';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useSyncExternalStore } from 'react';
import { StyleSheet } from 'react-native';
import Animated from 'react-native-reanimated';
import { type ProfileScroll, TABS_HEIGHT } from './profileScroll';

export type Tab = { id: string; label: string };

type Props = { scroll: ProfileScroll; tabs: Tab[]; onPress: (id: string) => void };

/** Stand among the sections until they are scrolled away. */
export function ProfileTabs({ scroll, tabs, onPress }: Props) {
  const { isSticky, active } = useSyncExternalStore(scroll.subscribe, scroll.read, scroll.read);
  return <TagsScroller items={tabs} activeItem={active} show={!isSticky} onItemPress={onPress} />;
}

/** Take over from there, under the header. */
export function HeaderTabs({ scroll, tabs, onPress }: Props) {
  const { isSticky, active } = useSyncExternalStore(scroll.subscribe, scroll.read, scroll.read);
  const styles = stylesOf(useTheme().tokens);
  const isStill = useReducedMotion();
  const look = [styles.ground, useElevation(), useDarkModeSeparator('bottom')];
  const room = { height: isSticky ? TABS_HEIGHT : 0, transitionDuration: isStill ? 0 : 200 };
  return (
    <Animated.View style={isWeb ? styles.over : [styles.above, room]}>
      <TagsScroller items={tabs} activeItem={active} show={isSticky} onItemPress={onPress} style={look} />
    </Animated.View>
  );
}

const stylesOf = themed(({ BACKGROUND }) =>
  StyleSheet.create({
    ground: { backgroundColor: BACKGROUND.CANVAS },
    over: { position: 'absolute', top: '100%', left: 0, right: 0, pointerEvents: 'box-none' },
    above: { overflow: 'hidden', transitionProperty: 'height' } as object,
  }),
);
