import { foregroundState, loadWithRetry, network } from '@mirvela/core';
import type { AccountProfile } from '@mirvela/data/src/account/types';
import { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import { PAGES } from '@mirvela/navigation';
import { getSubmittedOrders } from '@mirvela/payment/src/outcome/storedPayments';
import { useEffect } from 'react';
import { getCurrentScreenName } from './getCurrentScreenName';

/**
 * Checks the results of payments that the user hasn't seen yet: when the app starts, returns to the foreground or is
 * online again. The code for this is loaded only if there are such payments.
 */
export function useCheckPendingPayments(isEnabled: boolean, profile?: AccountProfile) {
  const queryClient = useQueryClient();
  const accountId = profile && String(profile.accountId);
  useEffect(() => {
    if (!isEnabled || !accountId) return;
    // `network` and `foregroundState` pass `false` when the app goes offline or to the background.
    async function checkPendingPayments(shouldCheck = true) {
      // The startup error screen can't open an order. The next start checks the payments again.
      if (!shouldCheck || !accountId || getCurrentScreenName() === PAGES.NO_INTERNET.COMPONENT) return;
      const ordersWithoutResult = await getSubmittedOrders(accountId);
      if (!ordersWithoutResult.length) return;
      const { checkIfOrdersArePaid } = await loadWithRetry(
        () => import('@mirvela/payment/src/outcome/checkOrders'),
      );
      await checkIfOrdersArePaid({ accountId, cache: queryClient });
    }
    const checkAndIgnoreErrors = (shouldCheck?: boolean) =>
      checkPendingPayments(shouldCheck).catch(() => undefined);
    checkAndIgnoreErrors();
    const unsubscribers = [
      network.subscribe(checkAndIgnoreErrors),
      foregroundState.subscribe(checkAndIgnoreErrors),
    ];
    return () => {
      for (const unsubscribe of unsubscribers) unsubscribe();
    };
  }, [isEnabled, accountId, queryClient]);
}
