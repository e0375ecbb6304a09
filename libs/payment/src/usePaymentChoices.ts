import { FetchApi } from '@mirvela/data/src/client/FetchApi';
import type { PaymentMethod } from '@mirvela/data/src/payment/types';
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import type { AppliedDiscount } from './DiscountSheet';
import { findReusableChoices } from './findReusableChoices';
import { usePayer } from './outcome/payer';
import {
  getStoredChoices,
  type Purchase,
  type StoredChoices,
  saveChoices,
  updateChoicesTime,
} from './outcome/storedPayments';

type Choices = {
  /** The order for which they hold. */
  order?: string;
  chosen?: PaymentMethod;
  /** By the name of its gateway, from an earlier visit to the page: the list has yet to come. */
  wanted?: string;
  wallets: string[];
  discount?: AppliedDiscount;
};

/** What changes the invoice. */
export type InvoiceChoices = Pick<Choices, 'wallets' | 'discount'>;

const restored = (order: string, kept?: StoredChoices): Choices => ({
  order,
  wanted: kept?.gatewayName,
  wallets: kept?.wallets ?? [],
  // What it is worth, the invoice has to say anew.
  discount: kept?.discountCode
    ? { discountCode: kept.discountCode, selectedDiscount: kept.voucher }
    : undefined,
});

/**
 * How she wants to pay for an order. It is kept beside the order until that is paid: a bank takes the place of the page,
 * and she may come back from it without having paid.
 */
export function usePaymentChoices({ order, doctor, contents }: Partial<Purchase>) {
  const account = usePayer()?.account;
  const [choices, setChoices] = useState<Choices>({ wallets: [] });
  const { chosen, wanted, wallets, discount } = choices;
  const isRestored = order !== undefined && choices.order === order;

  useEffect(() => {
    if (!account || !order) return;
    let isCurrent = true;
    getStoredChoices(account).then((all) => {
      const kept = findReusableChoices(all, { order, doctor, contents }, FetchApi.getServerTime());
      if (isCurrent) setChoices((now) => (now.order === order ? now : restored(order, kept)));
    });
    return () => {
      isCurrent = false;
    };
  }, [account, order, doctor, contents]);

  const gatewayName = chosen?.gatewayName ?? wanted;
  // Beneath another screen she doesn't see them.
  const isFocused = useIsFocused();
  useEffect(() => {
    if (!account || !order || !isRestored || !isFocused) return;
    const { discountCode, selectedDiscount: voucher } = discount ?? {};
    const at = FetchApi.getServerTime();
    saveChoices(account, { order, doctor, contents, at, gatewayName, wallets, discountCode, voucher });
    return () => {
      updateChoicesTime(account, order, FetchApi.getServerTime());
    };
  }, [account, order, doctor, contents, isRestored, isFocused, gatewayName, wallets, discount]);

  const change = (part: Partial<Choices>) => setChoices((now) => ({ ...now, ...part }));
  return {
    /** What she chose before is known. Until then no invoice is the right one. */
    isRestored,
    discount,
    setDiscount: (next?: AppliedDiscount) => change({ discount: next }),
    /** Drops the others. */
    keepOnly: ({ wallets, discount }: InvoiceChoices) => change({ wallets, discount }),
    chosen,
    wanted,
    chooseMethod: (method: PaymentMethod) =>
      change({ chosen: method, ...(!method.walletIsActive && { wallets: [] }) }),
    /** The flags of the wallets that are on, in the order in which she switched them on. */
    wallets,
    toggleWallet: (flag: string) =>
      setChoices((now) => ({
        ...now,
        wallets: now.wallets.includes(flag)
          ? now.wallets.filter((other) => other !== flag)
          : [...now.wallets, flag],
      })),
    /** What a payment says of these choices. */
    body: {
      ...(discount && { discountCode: discount.discountCode }),
      ...Object.fromEntries(wallets.map((flag) => [flag, true as const])),
    },
  };
}

export type PaymentChoices = ReturnType<typeof usePaymentChoices>;

/**
 * The chosen method as the newest list has it. Without a choice of hers it is the first one, also when what she chose is
 * no longer offered for this amount.
 */
export function useChosenMethod({ chosen, wanted, chooseMethod }: PaymentChoices, methods?: PaymentMethod[]) {
  const name = chosen?.gatewayName ?? wanted;
  const method = methods?.find(({ gatewayName }) => gatewayName === name) ?? methods?.[0];
  if (method && method.gatewayName !== chosen?.gatewayName) chooseMethod(method);
  return method;
}
