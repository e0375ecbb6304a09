import { useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import { themed } from '../theme/themed';
import { useDarkModeSeparator } from '../theme/useDarkModeSeparator';
import { useElevation } from '../theme/useElevation';
import { useTheme } from '../theme/useTheme';
import { SectionHandler as MeasuredSection } from './SectionHandler';
import { TagsScroller } from './TagsScroller';
import type { SectionNavigation } from './useSections';

/** The sticky bar replaces the tabs when only this much of their height is still visible. */
const MIN_VISIBLE_TABS_HEIGHT = 20;

/** Tabs that scroll with the page. When they have left the screen, `StickySectionTabs` replaces them. */
export function SectionTabs({ sectionTracker, tabs, scrollToSection }: SectionNavigation) {
  const { activeSectionId, isStickyBarVisible } = useSyncExternalStore(
    sectionTracker.subscribe,
    sectionTracker.getState,
    sectionTracker.getState,
  );
  return (
    <MeasuredSection
      id="tabs"
      register={(_, y, height) =>
        sectionTracker.setOffsetWhereStickyBarAppears(y + height - MIN_VISIBLE_TABS_HEIGHT)
      }
    >
      <TagsScroller
        items={tabs}
        activeItem={activeSectionId}
        show={!isStickyBarVisible}
        onItemPress={scrollToSection}
      />
    </MeasuredSection>
  );
}

/** The same tabs in a bar below the header. It floats over the list, so the list doesn't move when the bar appears. */
export function StickySectionTabs({ sectionTracker, tabs, scrollToSection }: SectionNavigation) {
  const { activeSectionId, isStickyBarVisible } = useSyncExternalStore(
    sectionTracker.subscribe,
    sectionTracker.getState,
    sectionTracker.getState,
  );
  const styles = getStyles(useTheme().tokens);
  const shadowStyles = [useElevation(), useDarkModeSeparator('bottom')];
  return (
    <View style={styles.bar}>
      <TagsScroller
        hasBottomPadding
        items={tabs}
        activeItem={activeSectionId}
        show={isStickyBarVisible}
        onItemPress={scrollToSection}
        style={[styles.background, shadowStyles]}
      />
    </View>
  );
}

const getStyles = themed(({ BACKGROUND }) =>
  StyleSheet.create({
    bar: { position: 'absolute', top: 0, right: 0, left: 0, zIndex: 1, pointerEvents: 'box-none' },
    background: { backgroundColor: BACKGROUND.CANVAS },
  }),
);
