import { showToast } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import {
  useWishListAddProductMutation,
  useWishListRemoveProductMutation,
} from '@mirvela/shop/src/savedLists/savedLists';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useRef, useState } from 'react';
import { addRequest, applyServerValue, createSavedState, isSaved, settleRequest } from './savedState';

type Props = { productId: string; isAddedToWishListDefault: boolean };

/** Keeps the product among those that she likes. It never waits for the shop. */
export function ProductSaveIcon({ productId, isAddedToWishListDefault }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.E_COMMERCE.PDP.WISHLIST' });
  const { tokens } = useTheme();
  const { mutateAsync: add } = useWishListAddProductMutation();
  const { mutateAsync: remove } = useWishListRemoveProductMutation();
  const count = useRef(0);
  const [wishes, setWishes] = useState(() => createSavedState(isAddedToWishListDefault));
  if (wishes.serverValue !== isAddedToWishListDefault)
    setWishes(applyServerValue(wishes, isAddedToWishListDefault));
  const saved = isSaved(wishes);

  async function toggle() {
    count.current += 1;
    const made = { number: count.current, saved: !saved };
    setWishes((now) => addRequest(now, made));
    try {
      await (made.saved ? add : remove)({ productId });
      setWishes((now) => settleRequest(now, made, true));
      showToast({ text: t(made.saved ? 'ADD' : 'REMOVE') });
    } catch {
      // Its message has been shown.
      setWishes((now) => settleRequest(now, made, false));
    }
  }

  return (
    <Icon
      name={saved ? 'HeartFilled' : 'Heart'}
      color={tokens.PRIMARY.REGULAR}
      aria-label={t(saved ? 'SPOKEN.REMOVE' : 'SPOKEN.ADD')}
      onPress={toggle}
    />
  );
}
