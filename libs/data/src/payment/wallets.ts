import { URLS } from '../client/urls';
import { toList } from '../query/toList';
import { useFetchApiInfiniteQuery } from '../query/useFetchApiInfiniteQuery';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import type { PaymentWallet, WalletTransaction } from './types';

/** Her wallets, refetched whenever a screen begins to ask for them: what they hold is money. */
export const usePaymentWallets = (enabled = true) =>
  useFetchApiQuery<PaymentWallet[]>({
    queryKey: [URLS.PAYMENT_WALLETS],
    enabled,
    staleTime: 0,
    select: toList,
  });

/** What came into her wallets and went out of them, the newest first. */
export const useTransactions = (enabled = true) =>
  useFetchApiInfiniteQuery<WalletTransaction>({ queryKey: [URLS.TRANSACTION], enabled, staleTime: 0 });

export const usePaymentWallet = () => useFetchApiQuery<PaymentWallet>({ queryKey: [URLS.PAYMENT_WALLET] });
