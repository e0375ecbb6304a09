import { useIsScreenFocused } from '@mirvela/navigation';
import { useBasketLineActions } from '@mirvela/shop/src/basket/useBasketLineActions';
import { useCheckoutQuery } from '@mirvela/shop/src/basket/useCheckoutQuery';
import { useState } from 'react';

/** Checks whether the products in the basket are still available. Use this before opening the next purchase step. */
export function useAvailabilityCheck() {
  const { checkLinesAvailability } = useBasketLineActions();
  const { refetch } = useCheckoutQuery(false);
  const isScreenFocused = useIsScreenFocused();
  const [isChecking, setChecking] = useState(false);

  /**
   * If the check fails, shows a toast and returns false. Also returns false if the user has left the screen in
   * the meantime, because the next step must not open then.
   */
  async function checkAvailability() {
    setChecking(true);
    try {
      // The stock may have changed since the user opened the page.
      await refetch({ throwOnError: true });
      const showsRemovalToasts = true;
      return (await checkLinesAvailability(showsRemovalToasts)) && isScreenFocused();
    } catch {
      return false;
    } finally {
      setChecking(false);
    }
  }

  return { checkAvailability, isChecking };
}
