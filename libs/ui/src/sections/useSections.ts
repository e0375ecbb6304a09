import { type RefObject, useEffect, useState } from 'react';
import type { ListHandle } from '../lists/listProps';
import { ScrollSpy } from './ScrollSpy';

export type SectionTab = { id: string; label: string };

/** Tracks the visible section of a long list and scrolls to sections. Pass the result to `SectionTabs` as its props. */
export function useSections(
  listRef: RefObject<Pick<ListHandle, 'scrollToOffset'> | null>,
  tabs: SectionTab[],
) {
  const [scrollSpy] = useState(() => new ScrollSpy());
  const idsJson = JSON.stringify(tabs.map(({ id }) => id));
  useEffect(() => scrollSpy.setSectionIds(JSON.parse(idsJson)), [scrollSpy, idsJson]);
  useEffect(() => scrollSpy.clearScrollTarget, [scrollSpy]);

  /** Resolves after the scrolling has ended. Never resolves if the user selects another section before that. */
  const scrollToSection = (id: string) =>
    new Promise<void>((resolve) => {
      const offset = scrollSpy.startScrollTo(id, resolve);
      if (offset !== undefined) listRef.current?.scrollToOffset({ offset, animated: true });
    });
  return { scrollSpy, tabs, scrollToSection };
}

export type Sections = ReturnType<typeof useSections>;
