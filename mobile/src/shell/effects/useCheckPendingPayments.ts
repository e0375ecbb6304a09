import { appState, loadWithRetry, network } from '@mirvela/core';
import type { AccountProfile } from '@mirvela/data/src/account/types';
import { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import { PAGES } from '@mirvela/navigation';
import { getSentOrders } from '@mirvela/payment/src/outcome/storedPayments';
import { useEffect } from 'react';
import { getCurrentScreenName } from './getCurrentScreenName';

/**
 * Asks what became of payments whose end she hasn't seen: when the app opens, when she comes back to it and when the
 * connection does. The code for it comes only when there are any.
 */
export function useCheckPendingPayments(isOpen: boolean, profile?: AccountProfile) {
  const cache = useQueryClient();
  const accountId = profile && String(profile.accountId);
  useEffect(() => {
    if (!isOpen || !accountId) return;
    async function look(isBack = true) {
      // Nothing can be opened from the page of a failed start, and the next one asks anyway.
      if (!isBack || !accountId || getCurrentScreenName() === PAGES.NO_INTERNET.COMPONENT) return;
      if (!(await getSentOrders(accountId)).length) return;
      const { checkOrders } = await loadWithRetry(() => import('@mirvela/payment/src/outcome/checkOrders'));
      await checkOrders({ accountId, cache });
    }
    const lookAgain = (isBack?: boolean) => look(isBack).catch(() => undefined);
    lookAgain();
    const stops = [network.subscribe(lookAgain), appState.subscribe(lookAgain)];
    return () => {
      for (const stop of stops) stop();
    };
  }, [isOpen, accountId, cache]);
}
