import { useState } from 'react';

/** Tracks which lines of the basket are changing. Several can change at the same time, each with its own spinner. */
export function useBasketLineChanges() {
  const [busyLineIds, setBusyLineIds] = useState<string[]>([]);

  async function changeLine(lineId: string, sendLineChange: (lineId: string) => Promise<void>) {
    setBusyLineIds((ids) => [...ids, lineId]);
    try {
      await sendLineChange(lineId);
    } catch {
      // The mutation has already shown an error toast.
    } finally {
      setBusyLineIds((ids) => ids.filter((id) => id !== lineId));
    }
  }

  return {
    changeLine,
    isLineBusy: (lineId: string) => busyLineIds.includes(lineId),
    isAnyLineBusy: busyLineIds.length > 0,
  };
}
