import type { CheckoutSummary, PaymentMethod, PaymentWallet } from '@mirvela/data/src/payment/types';
import { inert, interactive } from '@mirvela/ui/src/basics/inert';
import { PAGE } from '@mirvela/ui/src/basics/page';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Invoice } from './Invoice';
import { PaymentMethods } from './PaymentMethods';
import type { PaymentChoices } from './usePaymentChoices';
import { WalletCard } from './WalletCard';

type Props = {
  choices: PaymentChoices;
  methods?: PaymentMethod[];
  /** The chosen one, as the newest list has it. */
  method?: PaymentMethod;
  wallets?: PaymentWallet[];
  invoice: { data?: CheckoutSummary; isLoading: boolean; refetch: () => void };
  texts: { methods: string; useWallet: (name: string) => string; balance: string; summary: string };
  /** What has been sent can't be changed any more. */
  isBusy: boolean;
  onChoose?: (method: PaymentMethod) => void;
  /** Stands above the methods. */
  heading?: ReactNode;
  /** Where she uses a discount code. */
  discount: ReactNode;
};

/** How she pays, and what that comes to. */
export function PaymentForm({
  choices,
  methods = [],
  method,
  wallets = [],
  invoice,
  texts,
  isBusy,
  onChoose,
  heading,
  discount,
}: Props) {
  function choose(next: PaymentMethod) {
    choices.chooseMethod(next);
    onChoose?.(next);
  }

  return (
    <View ref={isBusy ? inert : interactive} style={[styles.form, isBusy && styles.closed]}>
      {heading}
      <PaymentMethods label={texts.methods} methods={methods} chosen={method} onChoose={choose} />
      {wallets.map((wallet) => (
        <WalletCard
          key={wallet.paymentParameter}
          wallet={wallet}
          label={texts.useWallet(wallet.title)}
          balanceLabel={texts.balance}
          isSelected={choices.wallets.includes(wallet.paymentParameter)}
          method={method}
          onToggle={() => choices.toggleWallet(wallet.paymentParameter)}
        />
      ))}
      {discount}
      <Invoice
        title={texts.summary}
        items={invoice.data?.items}
        isLoading={invoice.isLoading}
        onRetry={invoice.refetch}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  form: { gap: 16, paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingBottom: 32 },
  closed: { pointerEvents: 'none' },
});
