import { useIsScreenFocused } from '@mirvela/navigation';
import { useCheckoutLines } from '@mirvela/shop/src/basket/useCheckoutLines';
import { useCheckoutQuery } from '@mirvela/shop/src/basket/useCheckoutQuery';
import { useState } from 'react';

/** Stands before each step onwards: whether the basket can still be bought as it lies there now. */
export function useLinesCheck() {
  const { checkLinesAvailability } = useCheckoutLines();
  const { refetch } = useCheckoutQuery(false);
  const isInFront = useIsScreenFocused();
  const [isChecking, setChecking] = useState(false);

  /** What is wrong has been told by then. It also ends where she has gone elsewhere meanwhile. */
  async function check() {
    setChecking(true);
    try {
      // The stock may have changed since she opened the page.
      await refetch({ throwOnError: true });
      return (await checkLinesAvailability(true)) && isInFront();
    } catch {
      return false;
    } finally {
      setChecking(false);
    }
  }

  return { check, isChecking };
}
