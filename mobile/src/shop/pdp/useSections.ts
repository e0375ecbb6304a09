import type { ListHandle } from '@mirvela/ui/src/lists/listProps';
import { type RefObject, useEffect, useState, useSyncExternalStore } from 'react';
import { Sections } from './sections';

/** Knows which section of a long list is in sight, and scrolls to any of them. */
export function useSections(
  list: RefObject<Pick<ListHandle, 'scrollToOffset'> | null>,
  getStickyOffset?: () => number | undefined,
) {
  const [sections] = useState(() => new Sections(getStickyOffset));
  const state = useSyncExternalStore(sections.subscribe, sections.read, sections.read);
  useEffect(() => sections.arrive, [sections]);

  return {
    register: sections.register,
    unregister: sections.unregister,
    onScroll: sections.onScroll,
    /** Resolves when the list has had its time to get there. */
    async scrollToSection(id: string, animated = true, extra = 0) {
      const offset = list.current ? sections.aim(id, extra) : undefined;
      if (offset === undefined) return;
      list.current?.scrollToOffset({ offset, animated });
      await sections.arrival();
    },
    positions: sections.positions,
    ...state,
  };
}
