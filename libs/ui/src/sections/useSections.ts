import { type RefObject, useEffect, useState } from 'react';
import type { ListHandle } from '../lists/listProps';
import { VisibleSectionTracker } from './VisibleSectionTracker';

export type SectionTab = { id: string; label: string };

/** Tracks the visible section of a long list and scrolls to sections. Pass the result to `SectionTabs` as its props. */
export function useSections(
  listRef: RefObject<Pick<ListHandle, 'scrollToOffset'> | null>,
  tabs: SectionTab[],
) {
  const [sectionTracker] = useState(() => new VisibleSectionTracker());
  const idsJson = JSON.stringify(tabs.map(({ id }) => id));
  useEffect(() => sectionTracker.setSectionIds(JSON.parse(idsJson)), [sectionTracker, idsJson]);
  useEffect(() => sectionTracker.clearScrollTarget, [sectionTracker]);

  /** Resolves after the scrolling has ended. Never resolves if the user selects another section before that. */
  const scrollToSection = (id: string) =>
    new Promise<void>((resolve) => {
      const offset = sectionTracker.selectTabAndGetOffset(id, resolve);
      if (offset !== undefined) listRef.current?.scrollToOffset({ offset, animated: true });
    });
  return { sectionTracker, tabs, scrollToSection };
}

export type SectionNavigation = ReturnType<typeof useSections>;
