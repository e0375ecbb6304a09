import { useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import { themed } from '../theme/themed';
import { useDarkModeSeparator } from '../theme/useDarkModeSeparator';
import { useElevation } from '../theme/useElevation';
import { useTheme } from '../theme/useTheme';
import { SectionHandler } from './SectionHandler';
import { TagsScroller } from './TagsScroller';
import type { Sections } from './useSections';

/** How much of the tabs is still in sight when the bar takes over. */
const REST = 20;

/** Tabs among the sections themselves, until they are scrolled away and the bar takes over. */
export function SectionTabs({ spy, tabs, scrollToSection }: Sections) {
  const { active, sticky } = useSyncExternalStore(spy.subscribe, spy.read, spy.read);
  return (
    <SectionHandler id="tabs" register={(_, y, height) => spy.setBarThreshold(y + height - REST)}>
      <TagsScroller items={tabs} activeItem={active} show={!sticky} onItemPress={scrollToSection} />
    </SectionHandler>
  );
}

/** The same under the header. Stands before the list and lies over it, so that nothing moves when it comes. */
export function StickySectionTabs({ spy, tabs, scrollToSection }: Sections) {
  const { active, sticky } = useSyncExternalStore(spy.subscribe, spy.read, spy.read);
  const styles = stylesOf(useTheme().tokens);
  const edge = [useElevation(), useDarkModeSeparator('bottom')];
  return (
    <View style={styles.bar}>
      <TagsScroller
        hasBottomPadding
        items={tabs}
        activeItem={active}
        show={sticky}
        onItemPress={scrollToSection}
        style={[styles.ground, edge]}
      />
    </View>
  );
}

const stylesOf = themed(({ BACKGROUND }) =>
  StyleSheet.create({
    bar: { position: 'absolute', top: 0, right: 0, left: 0, zIndex: 1, pointerEvents: 'box-none' },
    ground: { backgroundColor: BACKGROUND.CANVAS },
  }),
);
