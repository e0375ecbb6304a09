import { useReducedMotion } from '@mirvela/core';
import { TagsScroller } from '@mirvela/ui/src/sections/TagsScroller';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import Animated from 'react-native-reanimated';

export const BAR_HEIGHT = 48;

type Props = Pick<ComponentProps<typeof TagsScroller<string>>, 'items' | 'onItemPress'> & {
  active: string | null;
  show: boolean;
};

/** Names the sections of a page under its header. It lies over the list, so that nothing moves when it comes. */
export function SectionBar({ items, active, show, onItemPress }: Props) {
  const styles = stylesOf(useTheme().tokens);
  const duration = { transitionDuration: useReducedMotion() ? 0 : 250 };
  return (
    <Animated.View style={[styles.bar, duration, show && styles.shown]}>
      <TagsScroller
        hasBottomPadding
        items={items}
        activeItem={active ?? undefined}
        show={show}
        onItemPress={onItemPress}
        style={styles.tags}
      />
    </Animated.View>
  );
}

const stylesOf = themed(({ BACKGROUND, DIVIDER }) =>
  StyleSheet.create({
    bar: {
      position: 'absolute',
      top: 0,
      right: 0,
      left: 0,
      height: 0,
      overflow: 'hidden',
      transitionProperty: 'height',
    } as object,
    shown: { height: BAR_HEIGHT },
    tags: { borderBottomWidth: 1, borderBottomColor: DIVIDER, backgroundColor: BACKGROUND.CANVAS },
  }),
);
