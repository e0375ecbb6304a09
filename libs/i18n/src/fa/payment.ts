export const fa = {
  AMOUNT_CHANGED: 'مبلغ پرداختی تغییر کرد. لطفاً پیش از پرداخت، آن را دوباره ببینید.',
  // Said by screen readers alone.
  SPOKEN: {
    PAY: '{{pay}} {{amount}} تومان با {{method}}',
    EMPTY_WALLET: 'این کیف پول موجودی ندارد.',
    INCOMING: 'واریز',
    OUTGOING: 'برداشت',
    NO_WALLETS: 'با این روش پرداخت نمی‌شود از کیف پول استفاده کرد.',
  },
};
