import type { ListHandle } from '@mirvela/ui/src/lists/listProps';
import { useEffect, useRef, useState } from 'react';

/** How much of what stands above the first row stays in sight. */
const ABOVE = 70;

/** Goes to the first row of a list, where that stands by now: what has just come in is drawn first. */
export function useFirstRow() {
  const list = useRef<ListHandle>(null);
  const [times, setTimes] = useState(0);
  useEffect(() => {
    if (times) list.current?.scrollToIndex({ index: 0, viewOffset: -ABOVE, animated: false });
  }, [times]);
  return { list, showFirst: () => setTimes((before) => before + 1) };
}
