import { type RefObject, useEffect, useState } from 'react';
import type { ListHandle } from '../lists/listProps';
import { ScrollSpy } from './ScrollSpy';

export type SectionTab = { id: string; label: string };

/** Knows which section of a long list is in sight, and scrolls to any of them. Its result is what the tabs take. */
export function useSections(list: RefObject<Pick<ListHandle, 'scrollToOffset'> | null>, tabs: SectionTab[]) {
  const [spy] = useState(() => new ScrollSpy());
  const ids = JSON.stringify(tabs.map(({ id }) => id));
  useEffect(() => spy.setTabs(JSON.parse(ids)), [spy, ids]);
  useEffect(() => spy.stop, [spy]);

  /** Resolves when the list has had its time to get there, unless another section is called for meanwhile. */
  const scrollToSection = (id: string) =>
    new Promise<void>((resolve) => {
      const offset = spy.startScrollTo(id, resolve);
      if (offset !== undefined) list.current?.scrollToOffset({ offset, animated: true });
    });
  return { spy, tabs, scrollToSection };
}

export type Sections = ReturnType<typeof useSections>;
