import type { CheckoutSummary, InvoiceItem, UserVoucher } from '@mirvela/data/src/payment/types';

/** What clinic and shop each say of something that is to be paid. */
export type PayableOrder = {
  /** Before voucher and wallets. */
  invoice: CheckoutSummary;
  vouchers: UserVoucher[];
  isPaid: boolean;
  /** Makes it paid. Its answer is that to the payment, when nothing is left for the bank. */
  pay: (bill: CheckoutSummary) => { code?: string };
  /** Where in the app the bank leads back to, with what `pay` answered or without. */
  getReturnPath: (paid?: { code?: string }) => string;
};

/** By their flags. */
export type Balances = Record<string, number>;
export type Bill = CheckoutSummary & { /** What each wallet gives. */ walletAmounts: Balances };

const worth = ({ discountType, discountValue }: UserVoucher, amount: number) =>
  Math.min(amount, discountType === 'fixed' ? discountValue : Math.round((amount * discountValue) / 100));

/** An order's invoice with the voucher and the wallets that a request names, or nothing when the code is refused. */
export function createBill(
  { invoice, vouchers }: Pick<PayableOrder, 'invoice' | 'vouchers'>,
  request: Record<string, unknown>,
  balances: Balances,
): Bill | undefined {
  const code = request.discount_code;
  const voucher = vouchers.find((item) => item.code === code);
  if (code && !voucher) return undefined;

  const items: InvoiceItem[] = [...invoice.items];
  const discountAmount = voucher ? worth(voucher, invoice.payableAmount) : 0;
  if (voucher)
    items.push({ key: 'کد تخفیف', value: discountAmount, children: [{ key: 'کد', value: voucher.code }] });

  const walletAmounts: Balances = {};
  let payableAmount = invoice.payableAmount - discountAmount;
  for (const [flag, balance] of Object.entries(balances)) {
    if (String(request[flag]) !== 'true') continue;
    walletAmounts[flag] = Math.min(balance, payableAmount);
    payableAmount -= walletAmounts[flag];
  }
  const drawn = invoice.payableAmount - discountAmount - payableAmount;
  if (drawn) items.push({ key: 'پرداخت از کیف پول', value: String(drawn) });
  return { ...invoice, items, payableAmount, discountAmount, walletAmounts };
}
