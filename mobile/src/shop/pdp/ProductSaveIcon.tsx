import { showToast } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import {
  useWishListAddProductMutation,
  useWishListRemoveProductMutation,
} from '@mirvela/shop/src/savedLists/savedLists';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useRef, useState } from 'react';
import { addRequest, applyLoadedValue, createSavedState, isSaved, settleRequest } from './savedState';

type Props = {
  productId: string;
  /** Whether the product was on the wish list when it was last loaded from the server. */
  isAddedToWishListDefault: boolean;
};

/**
 * Adds the product to the user's wish list or removes it. The heart changes immediately, and the user can press it
 * again before the server responds.
 */
export function ProductSaveIcon({ productId, isAddedToWishListDefault: wasSavedOnLoad }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.E_COMMERCE.PDP.WISHLIST' });
  const { tokens } = useTheme();
  const { mutateAsync: addProduct } = useWishListAddProductMutation();
  const { mutateAsync: removeProduct } = useWishListRemoveProductMutation();
  const requestCount = useRef(0);
  const [savedState, setSavedState] = useState(() => createSavedState(wasSavedOnLoad));
  if (savedState.lastLoadedValue !== wasSavedOnLoad)
    setSavedState(applyLoadedValue(savedState, wasSavedOnLoad));
  const isProductSaved = isSaved(savedState);

  async function toggle() {
    requestCount.current += 1;
    const request = { requestNumber: requestCount.current, shouldSave: !isProductSaved };
    setSavedState((state) => addRequest(state, request));
    try {
      await (request.shouldSave ? addProduct : removeProduct)({ productId });
      setSavedState((state) => settleRequest(state, request, true));
      showToast({ text: t(request.shouldSave ? 'ADD' : 'REMOVE') });
    } catch {
      // The mutation has already shown an error toast.
      setSavedState((state) => settleRequest(state, request, false));
    }
  }

  return (
    <Icon
      name={isProductSaved ? 'HeartFilled' : 'Heart'}
      color={tokens.PRIMARY.REGULAR}
      aria-label={t(isProductSaved ? 'SPOKEN.REMOVE' : 'SPOKEN.ADD')}
      onPress={toggle}
    />
  );
}
