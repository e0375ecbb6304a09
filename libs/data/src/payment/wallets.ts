import { URLS } from '../client/urls';
import { toList } from '../query/toList';
import { useFetchApiInfiniteQuery } from '../query/useFetchApiInfiniteQuery';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import type { PaymentWallet, WalletTransaction } from './types';

/**
 * Loads the user's wallets. Always refetched when a screen opens, because an outdated balance could lead to a failed
 * payment.
 */
export const usePaymentWallets = (enabled = true) =>
  useFetchApiQuery<PaymentWallet[]>({
    queryKey: [URLS.PAYMENT_WALLETS],
    enabled,
    staleTime: 0,
    select: toList,
  });

/** Loads the transactions of the user's wallets, newest first. */
export const useTransactions = (enabled = true) =>
  useFetchApiInfiniteQuery<WalletTransaction>({ queryKey: [URLS.TRANSACTION], enabled, staleTime: 0 });

export const usePaymentWallet = () => useFetchApiQuery<PaymentWallet>({ queryKey: [URLS.PAYMENT_WALLET] });
