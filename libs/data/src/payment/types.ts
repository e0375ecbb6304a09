import type { TransactionType } from './enums';

/** A line of an invoice. Its key is its label, and its own among its siblings. */
export type InvoiceItem = {
  key: string;
  /** An amount in toman, also as text, or words. */
  value?: number | string;
  keyColor?: string;
  valueColor?: string;
  children?: InvoiceItem[];
};

/** What a visit or a basket costs with the voucher and the wallets that are chosen. In toman. */
export type CheckoutSummary = {
  items: InvoiceItem[];
  /** What is left to pay. */
  payableAmount: number;
  discountAmount: number;
  /** Before voucher and wallets. */
  originalAmount: number;
};

/** One way to pay an order. */
export type PaymentMethod = {
  title: string;
  description: string;
  /** An SVG file. */
  icon: string;
  /** By this it is known. */
  gatewayName: string;
  /** Where the payment is posted. */
  url: string;
  /** What the check of a voucher is told of it. */
  type: string;
  /** Wallets may be used along with it. */
  walletIsActive?: boolean;
  warningNote?: string;
  warningColor?: string;
};

export type PaymentWallet = {
  /** The flag that adds the wallet to an invoice and to a payment. By this it is known. */
  paymentParameter: string;
  icon: string;
  title: string;
  balance?: number;
};

/** A discount that the user was given. */
export type UserVoucher = {
  /** By this it is known. */
  code: string;
  discountType: 'percentage' | 'fixed';
  /** A percentage, or toman. */
  discountValue: number;
  voucherTypeText: string;
  voucherTypeIcon?: string;
  description: string;
};

/** One movement of a wallet. */
export type WalletTransaction = {
  id: number | string;
  amount: number;
  description: string;
  createdAt: string;
  transactionType: TransactionType;
  trackingCode?: string;
  orderId?: string;
};
