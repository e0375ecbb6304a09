export const fa = {
  AMOUNT_CHANGED: 'مبلغ پرداختی تغییر کرد. لطفاً پیش از پرداخت، آن را دوباره ببینید.',
  ACCEPTED: 'پرداخت شما پذیرفته شده و در حال پیگیری است. لطفاً دوباره پرداخت نکنید.',
  /** Shown above the amount if the invoice could only be created without the wallet or the discount code. */
  LEFT_OUT: {
    WALLET: 'مبلغ پرداختی بدون کیف پول حساب شد.',
    CODE: 'مبلغ پرداختی بدون کد تخفیف حساب شد.',
    BOTH: 'مبلغ پرداختی بدون کیف پول و کد تخفیف حساب شد.',
  },
  // Texts for screen readers. They aren't visible.
  SPOKEN: {
    PAY: '{{pay}} {{amount}} تومان با {{method}}',
    EMPTY_WALLET: 'این کیف پول موجودی ندارد.',
    INCOMING: 'واریز',
    OUTGOING: 'برداشت',
    NO_WALLETS: 'با این روش پرداخت نمی‌شود از کیف پول استفاده کرد.',
  },
};
