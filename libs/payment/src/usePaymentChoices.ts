import type { PaymentMethod } from '@mirvela/data/src/payment/types';
import { useState } from 'react';

/** How she wants to pay. The first method is chosen for her. */
export function usePaymentChoices(methods?: PaymentMethod[]) {
  const [chosen, setChosen] = useState<PaymentMethod>();
  const [wallets, setWallets] = useState<string[]>([]);
  if (!chosen && methods?.length) setChosen(methods[0]);

  return {
    /** As the newest list has it. */
    method: methods?.find(({ gatewayName }) => gatewayName === chosen?.gatewayName) ?? chosen,
    /** The flags of the wallets that are on, in the order in which she switched them on. */
    wallets,
    chooseMethod(method: PaymentMethod) {
      setChosen(method);
      if (!method.walletIsActive) setWallets([]);
    },
    toggleWallet: (flag: string) =>
      setWallets((before) =>
        before.includes(flag) ? before.filter((other) => other !== flag) : [...before, flag],
      ),
  };
}
