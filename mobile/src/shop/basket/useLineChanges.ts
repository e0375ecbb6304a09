import { useState } from 'react';

/** Which lines are being changed. Several may be, each by itself. */
export function useLineChanges() {
  const [busy, setBusy] = useState<string[]>([]);

  async function change(lineId: string, write: (lineId: string) => Promise<void>) {
    setBusy((ids) => [...ids, lineId]);
    try {
      await write(lineId);
    } catch {
      // Its message has been shown.
    } finally {
      setBusy((ids) => ids.filter((id) => id !== lineId));
    }
  }

  return { change, isBusy: (lineId: string) => busy.includes(lineId), isAnyBusy: busy.length > 0 };
}
