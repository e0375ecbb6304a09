import { FetchApi } from '@mirvela/data/src/client/FetchApi';
import type { PaymentMethod } from '@mirvela/data/src/payment/types';
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import type { AppliedDiscount } from './DiscountSheet';
import { findReusableChoices } from './findReusableChoices';
import {
  getStoredChoices,
  type PurchaseInfo,
  type StoredPaymentChoices,
  saveChoices,
  updateChoicesLastSeenAt,
} from './outcome/storedPayments';
import { useSignedInAccount } from './outcome/useSignedInAccount';

type PaymentChoicesState = {
  /** Identifies the order that these choices are for. Undefined until the stored choices have been read. */
  orderKey?: string;
  chosenMethod?: PaymentMethod;
  /** The `gatewayName` of the stored payment method. It is selected again when the list of methods has loaded. */
  methodNameToRestore?: string;
  /** The `paymentParameter` of each selected wallet, such as "use_wallet", in the order of selection. */
  selectedWallets: string[];
  discount?: AppliedDiscount;
};

/** The choices that change the amounts of an invoice. */
export type InvoiceChoices = Pick<PaymentChoicesState, 'selectedWallets' | 'discount'>;

const toPaymentChoicesState = (
  orderKey: string,
  storedChoices?: StoredPaymentChoices,
): PaymentChoicesState => ({
  orderKey,
  methodNameToRestore: storedChoices?.gatewayName,
  selectedWallets: storedChoices?.wallets ?? [],
  // The discount's amount isn't stored because it can change. `useInvoice` adds the current amount.
  discount: storedChoices?.discountCode
    ? { discountCode: storedChoices.discountCode, selectedDiscount: storedChoices.voucher }
    : undefined,
});

/**
 * The payment method, wallets and discount code that the user has chosen for an order. They are stored on the device
 * until the order is paid, because the user may come back from the bank's page without having paid.
 */
export function usePaymentChoices({ orderKey, doctorName, basketContents }: Partial<PurchaseInfo>) {
  const accountId = useSignedInAccount()?.accountId;
  const [choices, setChoices] = useState<PaymentChoicesState>({ selectedWallets: [] });
  const { chosenMethod, methodNameToRestore, selectedWallets, discount } = choices;
  const areStoredChoicesLoaded = orderKey !== undefined && choices.orderKey === orderKey;

  useEffect(() => {
    if (!accountId || !orderKey) return;
    let isCurrent = true;
    getStoredChoices(accountId).then((allChoices) => {
      const reusableChoices = findReusableChoices(
        allChoices,
        { orderKey, doctorName, basketContents },
        FetchApi.getServerTime(),
      );
      if (isCurrent)
        setChoices((current) =>
          current.orderKey === orderKey ? current : toPaymentChoicesState(orderKey, reusableChoices),
        );
    });
    return () => {
      isCurrent = false;
    };
  }, [accountId, orderKey, doctorName, basketContents]);

  const gatewayName = chosenMethod?.gatewayName ?? methodNameToRestore;
  const isFocused = useIsFocused();
  useEffect(() => {
    // While another screen covers this one, the user doesn't see the choices, so don't update `lastSeenAt`.
    if (!accountId || !orderKey || !areStoredChoicesLoaded || !isFocused) return;
    const { discountCode, selectedDiscount: voucher } = discount ?? {};
    const lastSeenAt = FetchApi.getServerTime();
    saveChoices(accountId, {
      order: orderKey,
      doctor: doctorName,
      contents: basketContents,
      at: lastSeenAt,
      gatewayName,
      wallets: selectedWallets,
      discountCode,
      voucher,
    });
    return () => {
      updateChoicesLastSeenAt(accountId, orderKey, FetchApi.getServerTime());
    };
  }, [
    accountId,
    orderKey,
    doctorName,
    basketContents,
    areStoredChoicesLoaded,
    isFocused,
    gatewayName,
    selectedWallets,
    discount,
  ]);

  const updateChoices = (changes: Partial<PaymentChoicesState>) =>
    setChoices((current) => ({ ...current, ...changes }));
  return {
    /** Don't request an invoice before this is true: it would ignore the stored wallets and discount code. */
    areStoredChoicesLoaded,
    discount,
    setDiscount: (newDiscount?: AppliedDiscount) => updateChoices({ discount: newDiscount }),
    setInvoiceChoices: ({ selectedWallets, discount }: InvoiceChoices) =>
      updateChoices({ selectedWallets, discount }),
    chosenMethod,
    methodNameToRestore,
    /** Also deselects all wallets if the method can't be combined with them. */
    chooseMethod: (method: PaymentMethod) =>
      updateChoices({ chosenMethod: method, ...(!method.walletIsActive && { selectedWallets: [] }) }),
    selectedWallets,
    toggleWallet: (wallet: string) =>
      setChoices((current) => ({
        ...current,
        selectedWallets: current.selectedWallets.includes(wallet)
          ? current.selectedWallets.filter((selectedWallet) => selectedWallet !== wallet)
          : [...current.selectedWallets, wallet],
      })),
    /** The fields that add the discount code and the wallets to a payment request. */
    requestFields: {
      ...(discount && { discountCode: discount.discountCode }),
      ...Object.fromEntries(selectedWallets.map((wallet) => [wallet, true as const])),
    },
  };
}

export type PaymentChoices = ReturnType<typeof usePaymentChoices>;

/**
 * Returns the chosen method with its current data from the server. Chooses the first method if the user hasn't chosen
 * one yet, or if the chosen one is no longer offered, for example because the amount has changed.
 */
export function useChosenPaymentMethod(
  { chosenMethod, methodNameToRestore, chooseMethod }: PaymentChoices,
  methods?: PaymentMethod[],
) {
  const chosenName = chosenMethod?.gatewayName ?? methodNameToRestore;
  const method = methods?.find(({ gatewayName }) => gatewayName === chosenName) ?? methods?.[0];
  if (method && method.gatewayName !== chosenMethod?.gatewayName) chooseMethod(method);
  return method;
}
