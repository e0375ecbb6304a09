/*
 * Keeps each account's wallet balances and transaction list and serves both through read-only
 * routes. Payments reach the same state through two exported functions: getWalletBalances supplies
 * the balances a bill is built from, and chargeWallets later deducts what that bill assigned to
 * each wallet. The deduction changes the stored objects in place.
 */
import { randomInt } from 'node:crypto';
import { TransactionType } from '@mirvela/data/src/payment/enums';
import type { PaymentWallet, WalletTransaction } from '@mirvela/data/src/payment/types';
import { defineDomain, paginate } from '../../domain.ts';
import type { Simulation } from '../../simulation.ts';
import type { WalletAmounts } from './bill.ts';

type Wallets = {
  balances: WalletAmounts;
  /** Newest first. */
  transactions: WalletTransaction[];
};

/**
 * Each paymentParameter is also the wallet's key in `balances`, so a wallet added here needs a
 * starting balance of the same name in createState.
 */
const WALLETS: Omit<PaymentWallet, 'balance'>[] = [
  { paymentParameter: 'use_wallet', icon: '/pictures/wallet.svg', title: 'کیف پول' },
  { paymentParameter: 'use_gift', icon: '/pictures/gift.svg', title: 'اعتبار هدیه' },
];

const DAY_MS = 24 * 60 * 60 * 1000;
const { Deposit, Receive, Send, Withdraw } = TransactionType;
const TRANSACTION_KINDS = [
  { transactionType: Deposit, description: 'افزایش موجودی کیف پول' },
  { transactionType: Withdraw, description: 'پرداخت هزینه‌ی مشاوره' },
  { transactionType: Receive, description: 'بازگشت هزینه‌ی کالای لغوشده از سفارش شما به کیف پول' },
  { transactionType: Send, description: 'انتقال به حساب بانکی' },
];

/**
 * Creates 45 transactions. The tracking code and the order id are optional, so each kind occurs in all
 * four combinations.
 */
const createTransactions = (now: number) =>
  Array.from({ length: 45 }, (_, index): WalletTransaction => {
    const transactionKind = TRANSACTION_KINDS[index % 4] as (typeof TRANSACTION_KINDS)[number];
    // Steps up once per four rows, independently of the kind. Rows 0 to 3 get both fields, 4 to 7
    // only the tracking code, 8 to 11 only the order id, 12 to 15 neither, and row 16 starts over.
    const optionalFieldsCase = Math.floor(index / 4) % 4;
    return {
      ...transactionKind,
      id: 500 - index,
      amount: 20_000 + ((index * 7) % 12) * 15_000,
      createdAt: new Date(now - index * 2.3 * DAY_MS).toISOString(),
      ...(optionalFieldsCase < 2 && { trackingCode: String(90_817_263 - index * 131) }),
      ...(optionalFieldsCase % 2 === 0 && { orderId: String(4_100 - index) }),
    };
  });

/** The user's wallets and their transactions. */
export const paymentWallets = defineDomain<Wallets>({
  name: 'paymentWallets',
  // The starting balances are fixed and not a sum of the sample transactions, which exist only for
  // the 'cycle' seed.
  createState: (seed, simulation) => ({
    balances: { use_wallet: 50_000, use_gift: 0 },
    transactions: seed === 'cycle' ? createTransactions(simulation.now()) : [],
  }),
  routes: {
    'GET payment/v1/wallets/': (_request, { balances }): PaymentWallet[] =>
      WALLETS.map((wallet) => ({ ...wallet, balance: balances[wallet.paymentParameter] })),
    'GET payment/v1/wallet/transactions/': (request, { transactions }) => paginate(request, transactions),
  },
});

export const getWalletBalances = (simulation: Simulation, accountId: string) =>
  simulation.getState(paymentWallets, accountId).balances;

/** Withdraws the amounts of a payment from the wallets and records one transaction for each wallet. */
export function chargeWallets(
  simulation: Simulation,
  accountId: string,
  walletAmounts: WalletAmounts,
  orderId: string,
) {
  const { balances, transactions } = simulation.getState(paymentWallets, accountId);
  // Amounts must already be limited to the balances, because the subtraction can go below zero.
  for (const [walletParameter, amount] of Object.entries(walletAmounts)) {
    // A wallet that contributes nothing gets no transaction.
    if (!amount) continue;
    balances[walletParameter] = (balances[walletParameter] ?? 0) - amount;
    // Adding at the front keeps the list sorted newest first.
    transactions.unshift({
      id: randomInt(1000, 1_000_000),
      amount,
      description: 'پرداخت با کیف پول',
      createdAt: new Date(simulation.now()).toISOString(),
      transactionType: Withdraw,
      orderId,
    });
  }
}
