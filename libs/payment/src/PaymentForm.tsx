import type { CheckoutSummary, PaymentMethod, PaymentWallet } from '@mirvela/data/src/payment/types';
import { hiddenPageRef, visiblePageRef } from '@mirvela/ui/src/basics/hiddenPageRef';
import { PAGE } from '@mirvela/ui/src/basics/page';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Invoice } from './Invoice';
import { PaymentMethods } from './PaymentMethods';
import type { PaymentChoices } from './usePaymentChoices';
import { WalletCard } from './WalletCard';

type Props = {
  paymentChoices: PaymentChoices;
  methods?: PaymentMethod[];
  /** The result of `useChosenPaymentMethod`. */
  chosenMethod?: PaymentMethod;
  wallets?: PaymentWallet[];
  invoice: { data?: CheckoutSummary; isLoading: boolean; refetch: () => void };
  texts: {
    methodsLabel: string;
    getWalletLabel: (name: string) => string;
    balanceLabel: string;
    summaryTitle: string;
  };
  /** Disables the form while a payment is running, because changes would no longer affect that payment. */
  isPaymentOrCheckRunning: boolean;
  onChoose?: (method: PaymentMethod) => void;
  /** Shown above the payment methods. */
  heading?: ReactNode;
  /** The element for entering a discount code. */
  discountElement: ReactNode;
};

/** The payment methods, wallets, discount code and invoice of a checkout page. */
export function PaymentForm({
  paymentChoices,
  methods = [],
  chosenMethod,
  wallets = [],
  invoice,
  texts,
  isPaymentOrCheckRunning,
  onChoose,
  heading,
  discountElement,
}: Props) {
  function chooseMethod(newMethod: PaymentMethod) {
    paymentChoices.chooseMethod(newMethod);
    onChoose?.(newMethod);
  }

  return (
    <View
      ref={isPaymentOrCheckRunning ? hiddenPageRef : visiblePageRef}
      style={[styles.form, isPaymentOrCheckRunning && styles.disabled]}
    >
      {heading}
      <PaymentMethods
        label={texts.methodsLabel}
        methods={methods}
        chosenMethod={chosenMethod}
        onChoose={chooseMethod}
      />
      {wallets.map((wallet) => (
        <WalletCard
          key={wallet.paymentParameter}
          walletData={wallet}
          label={texts.getWalletLabel(wallet.title)}
          balanceLabel={texts.balanceLabel}
          selected={paymentChoices.selectedWallets.includes(wallet.paymentParameter)}
          paymentMethod={chosenMethod}
          onSelect={() => paymentChoices.toggleWallet(wallet.paymentParameter)}
        />
      ))}
      {discountElement}
      <Invoice
        title={texts.summaryTitle}
        items={invoice.data?.items}
        isLoading={invoice.isLoading}
        onRetry={invoice.refetch}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  form: { gap: 16, paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingBottom: 32 },
  disabled: { pointerEvents: 'none' },
});
