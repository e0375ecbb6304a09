import { showToast } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import {
  useWishListAddProductMutation,
  useWishListRemoveProductMutation,
} from '@mirvela/shop/src/savedLists/savedLists';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useRef, useState } from 'react';
import {
  addRequest,
  applyLoadedValue,
  createWishListState,
  finishRequest,
  isProductOnWishList,
} from './wishListState';

type Props = {
  productId: string;
  /** Whether the product was on the wish list when it was last loaded from the server. */
  isAddedToWishListDefault: boolean;
};

/**
 * Adds the product to the user's wish list or removes it. The heart changes immediately, and the user can press it
 * again before the server responds.
 */
export function ProductSaveIcon({ productId, isAddedToWishListDefault: wasOnWishListWhenLoaded }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.E_COMMERCE.PDP.WISHLIST' });
  const { tokens } = useTheme();
  const { mutateAsync: addProduct } = useWishListAddProductMutation();
  const { mutateAsync: removeProduct } = useWishListRemoveProductMutation();
  const requestCount = useRef(0);
  const [wishListState, setWishListState] = useState(() => createWishListState(wasOnWishListWhenLoaded));
  if (wishListState.wasOnWishListWhenLoaded !== wasOnWishListWhenLoaded)
    setWishListState(applyLoadedValue(wishListState, wasOnWishListWhenLoaded));
  const isOnWishList = isProductOnWishList(wishListState);

  async function toggle() {
    requestCount.current += 1;
    const request = { requestNumber: requestCount.current, shouldAdd: !isOnWishList };
    setWishListState((state) => addRequest(state, request));
    try {
      await (request.shouldAdd ? addProduct : removeProduct)({ productId });
      setWishListState((state) => finishRequest(state, request, true));
      showToast({ text: t(request.shouldAdd ? 'ADD' : 'REMOVE') });
    } catch {
      // The mutation has already shown an error toast.
      setWishListState((state) => finishRequest(state, request, false));
    }
  }

  return (
    <Icon
      name={isOnWishList ? 'HeartFilled' : 'Heart'}
      color={tokens.PRIMARY.REGULAR}
      aria-label={t(isOnWishList ? 'SPOKEN.REMOVE' : 'SPOKEN.ADD')}
      onPress={toggle}
    />
  );
}
