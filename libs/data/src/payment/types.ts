import type { TransactionType } from './enums';

/** A line of an invoice. `key` is its label, which is unique among the lines of the same level. */
export type InvoiceItem = {
  key: string;
  /** An amount in toman, as a number or as text. May also be other text. */
  value?: number | string;
  keyColor?: string;
  valueColor?: string;
  children?: InvoiceItem[];
};

/** The price of a visit or a basket with the selected voucher and wallets. All amounts are in toman. */
export type CheckoutSummary = {
  items: InvoiceItem[];
  /** The amount that the user still has to pay. */
  payableAmount: number;
  discountAmount: number;
  /** The price before the voucher and the wallets are subtracted. */
  originalAmount: number;
};

export type PaymentMethod = {
  title: string;
  description: string;
  /** URL of an SVG file, not the name of an icon. */
  icon: string;
  /** Unique id of the payment method. */
  gatewayName: string;
  /** URL to which the payment request is sent. */
  url: string;
  /** The kind of payment method. Requests that check a voucher contain it as the parameter `paymentMethod`. */
  type: string;
  /** The user can pay a part with wallets and the rest with this method. */
  walletIsActive?: boolean;
  warningNote?: string;
  warningColor?: string;
};

export type PaymentWallet = {
  /** The wallet's id. To pay with the wallet, add a parameter with this name to invoice and payment requests. */
  paymentParameter: string;
  icon: string;
  title: string;
  balance?: number;
};

export type UserVoucher = {
  /** Unique id of the voucher. */
  code: string;
  discountType: 'percentage' | 'fixed';
  /** A percentage or an amount in toman, depending on `discountType`. */
  discountValue: number;
  voucherTypeText: string;
  voucherTypeIcon?: string;
  description: string;
};

export type WalletTransaction = {
  id: number | string;
  amount: number;
  description: string;
  createdAt: string;
  transactionType: TransactionType;
  trackingCode?: string;
  orderId?: string;
};
