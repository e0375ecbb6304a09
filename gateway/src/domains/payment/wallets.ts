import { randomInt } from 'node:crypto';
import { TransactionType } from '@mirvela/data/src/payment/enums';
import type { PaymentWallet, WalletTransaction } from '@mirvela/data/src/payment/types';
import { defineDomain, paginate } from '../../domain.ts';
import type { World } from '../../world.ts';
import type { Balances } from './bill.ts';

type Wallets = {
  balances: Balances;
  /** The newest first. */
  transactions: WalletTransaction[];
};

const WALLETS: Omit<PaymentWallet, 'balance'>[] = [
  { paymentParameter: 'use_wallet', icon: '/pictures/wallet.svg', title: 'کیف پول' },
  { paymentParameter: 'use_gift', icon: '/pictures/gift.svg', title: 'اعتبار هدیه' },
];

const DAY = 24 * 60 * 60 * 1000;
const { Deposit, Receive, Send, Withdraw } = TransactionType;
const KINDS = [
  { transactionType: Deposit, description: 'افزایش موجودی کیف پول' },
  { transactionType: Withdraw, description: 'پرداخت هزینه‌ی مشاوره' },
  { transactionType: Receive, description: 'بازگشت هزینه‌ی کالای لغوشده از سفارش شما به کیف پول' },
  { transactionType: Send, description: 'انتقال به حساب بانکی' },
];

/** Each of the four kinds comes with both codes, with either, and with none. */
const makeTransactions = (now: number) =>
  Array.from({ length: 45 }, (_, index): WalletTransaction => {
    const kind = KINDS[index % 4] as (typeof KINDS)[number];
    const codes = Math.floor(index / 4) % 4;
    return {
      ...kind,
      id: 500 - index,
      amount: 20_000 + ((index * 7) % 12) * 15_000,
      createdAt: new Date(now - index * 2.3 * DAY).toISOString(),
      ...(codes < 2 && { trackingCode: String(90_817_263 - index * 131) }),
      ...(codes % 2 === 0 && { orderId: String(4_100 - index) }),
    };
  });

/** Her money in the app. */
export const paymentWallets = defineDomain<Wallets>({
  name: 'paymentWallets',
  seed: (seed, world) => ({
    balances: { use_wallet: 50_000, use_gift: 0 },
    transactions: seed === 'cycle' ? makeTransactions(world.now()) : [],
  }),
  routes: {
    'GET payment/v1/wallets/': (_request, { balances }): PaymentWallet[] =>
      WALLETS.map((wallet) => ({ ...wallet, balance: balances[wallet.paymentParameter] })),
    'GET payment/v1/wallet/transactions/': (request, { transactions }) => paginate(request, transactions),
  },
});

export const getWalletBalances = (world: World, account: string) =>
  world.state(paymentWallets, account).balances;

/** Takes out what a payment walletAmounts on each wallet. */
export function chargeWallets(world: World, account: string, walletAmounts: Balances, orderId: string) {
  const { balances, transactions } = world.state(paymentWallets, account);
  for (const [flag, amount] of Object.entries(walletAmounts)) {
    if (!amount) continue;
    balances[flag] = (balances[flag] ?? 0) - amount;
    transactions.unshift({
      id: randomInt(1000, 1_000_000),
      amount,
      description: 'پرداخت با کیف پول',
      createdAt: new Date(world.now()).toISOString(),
      transactionType: Withdraw,
      orderId,
    });
  }
}
