import type { Id } from '@mirvela/data/src/client/path';
import { type Ref, useImperativeHandle } from 'react';

export type AddressListModalHandle = { open: () => void };

type Props = {
  ref?: Ref<AddressListModalHandle>;
  /** The basket that is sent to the chosen address. */
  checkoutId?: string;
  selectedAddressId?: Id;
  selectable?: boolean;
  onClose?: () => void;
};

/** Lets her choose where a basket goes. It draws nothing yet. */
export function AddressListModal({ ref }: Props) {
  useImperativeHandle(ref, () => ({ open() {} }), []);
  return null;
}
