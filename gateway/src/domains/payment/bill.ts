import type { CheckoutSummary, InvoiceItem, UserVoucher } from '@mirvela/data/src/payment/types';

/** Something that the user can pay for: a visit of the clinic or a basket of the shop. */
export type PayableOrder = {
  /** The price before a voucher and wallets are subtracted. */
  invoice: CheckoutSummary;
  vouchers: UserVoucher[];
  isPaid: boolean;
  /** Returns the order number as `code`. If wallets pay everything, the gateway responds with this result. */
  markAsPaid: (bill: CheckoutSummary) => { code?: string };
  /**
   * The page of the app that the bank opens afterwards. `payResult` is what `markAsPaid` returned, if the user has
   * paid.
   */
  getReturnPath: (payResult?: { code?: string }) => string;
};

/** An amount for each wallet. The key is the request parameter that selects the wallet, such as `use_wallet`. */
export type WalletAmounts = Record<string, number>;
/** The invoice after the voucher and the wallets are subtracted. */
export type Bill = CheckoutSummary & { /** How much each wallet pays. */ walletAmounts: WalletAmounts };

const getVoucherAmount = ({ discountType, discountValue }: UserVoucher, amount: number) =>
  Math.min(amount, discountType === 'fixed' ? discountValue : Math.round((amount * discountValue) / 100));

/** Subtracts the requested voucher and wallets from the price. Returns `undefined` if the voucher code is invalid. */
export function createBill(
  { invoice, vouchers }: Pick<PayableOrder, 'invoice' | 'vouchers'>,
  request: Record<string, unknown>,
  balances: WalletAmounts,
): Bill | undefined {
  const code = request.discount_code;
  const voucher = vouchers.find((item) => item.code === code);
  if (code && !voucher) return undefined;

  const items: InvoiceItem[] = [...invoice.items];
  const discountAmount = voucher ? getVoucherAmount(voucher, invoice.payableAmount) : 0;
  if (voucher)
    items.push({ key: 'کد تخفیف', value: discountAmount, children: [{ key: 'کد', value: voucher.code }] });

  const walletAmounts: WalletAmounts = {};
  let payableAmount = invoice.payableAmount - discountAmount;
  for (const [walletParameter, balance] of Object.entries(balances)) {
    if (String(request[walletParameter]) !== 'true') continue;
    walletAmounts[walletParameter] = Math.min(balance, payableAmount);
    payableAmount -= walletAmounts[walletParameter];
  }
  const walletTotal = invoice.payableAmount - discountAmount - payableAmount;
  if (walletTotal) items.push({ key: 'پرداخت از کیف پول', value: String(walletTotal) });
  return { ...invoice, items, payableAmount, discountAmount, walletAmounts };
}
