/** A line of an invoice. Its key is its label, and its own among its siblings. */
export type InvoiceItem = {
  key: string;
  /** An amount in toman, also as text, or words. */
  value: number | string | null;
  keyColor?: string | null;
  valueColor?: string | null;
  children?: InvoiceItem[] | null;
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
