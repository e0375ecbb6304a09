import type { PaymentMethod } from '@mirvela/data/src/payment/types';
import { useState } from 'react';
import type { AppliedDiscount } from './DiscountSheet';

/** How she wants to pay. */
export function usePaymentChoices() {
  const [chosen, setChosen] = useState<PaymentMethod>();
  const [wallets, setWallets] = useState<string[]>([]);
  const [discount, setDiscount] = useState<AppliedDiscount>();
  return {
    discount,
    setDiscount,
    chosen,
    /** Leaves the wallets alone. */
    setChosen,
    chooseMethod(method: PaymentMethod) {
      setChosen(method);
      if (!method.walletIsActive) setWallets([]);
    },
    /** The flags of the wallets that are on, in the order in which she switched them on. */
    wallets,
    toggleWallet: (flag: string) =>
      setWallets((before) =>
        before.includes(flag) ? before.filter((other) => other !== flag) : [...before, flag],
      ),
    /** What a payment says of these choices. */
    body: {
      ...(discount && { discountCode: discount.discountCode }),
      ...Object.fromEntries(wallets.map((flag) => [flag, true as const])),
    },
  };
}

export type PaymentChoices = ReturnType<typeof usePaymentChoices>;

/** The chosen method as the newest list has it. The first one is chosen for her. */
export function useChosenMethod({ chosen, setChosen }: PaymentChoices, methods?: PaymentMethod[]) {
  if (!chosen && methods?.length) setChosen(methods[0]);
  return methods?.find(({ gatewayName }) => gatewayName === chosen?.gatewayName) ?? chosen;
}
