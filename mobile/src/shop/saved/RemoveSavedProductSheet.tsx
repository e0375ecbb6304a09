/*
 * Asks the user to confirm a removal and then carries it out on the wish list or the wait list.
 * The parent calls `open` through the ref with a product ID, which stays in state while the sheet
 * is shown. The confirming button sends that ID with the mutation of the chosen list. Only a
 * successful request closes the sheet and shows a toast, whereas the cancel button just closes it.
 */
import { showToast } from '@mirvela/core';
import { EcommerceSavedList } from '@mirvela/data/src/shop/enums';
import { Namespace, useLanguage } from '@mirvela/i18n';
import {
  useWaitListRemoveProductMutation,
  useWishListRemoveProductMutation,
} from '@mirvela/shop/src/savedLists/savedLists';
import { Button } from '@mirvela/ui/src/basics/Button';
import { BottomSheet, type BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

/**
 * The product is passed on opening and not as a prop, which lets one mounted sheet serve many
 * products.
 */
export type RemoveSavedProductSheetHandle = { open: (productId: string) => void };

type Props = { ref?: Ref<RemoveSavedProductSheetHandle>; listType: EcommerceSavedList };

/**
 * Requests a confirmation before a product is removed from a saved list. In a list, all products should share one sheet.
 * A sheet inside a product's row is unmounted together with the row, which cuts off its closing animation.
 */
export function RemoveSavedProductSheet({ ref, listType }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.E_COMMERCE.SAVED.SAVED_MODAL' });
  const isWishList = listType === EcommerceSavedList.WishList;
  const sheet = useRef<BottomSheetHandle>(null);
  // `open` sets the ID before it presents the sheet, so the empty start value is gone by the time
  // the user can confirm.
  const [productId, setProductId] = useState('');
  const wishListMutation = useWishListRemoveProductMutation();
  const waitListMutation = useWaitListRemoveProductMutation();
  // React needs the same hooks in each render, so both mutations are created and only the chosen
  // one is used. Any type other than `WishList` ends up at the wait list.
  const { mutateAsync, isLoading } = isWishList ? wishListMutation : waitListMutation;

  // Without a dependency list, the handle is rebuilt after each render. That is harmless, because
  // `open` uses only a state setter and a ref.
  useImperativeHandle(ref, () => ({
    open(newProductId) {
      setProductId(newProductId);
      sheet.current?.present();
    },
  }));

  async function remove() {
    try {
      // The promise rejects if the request fails, so the lines after the `try` run only after a
      // success.
      await mutateAsync({ productId });
    } catch {
      // The mutation has already shown a toast. Keep the sheet open, so that the user can try again.
      return;
    }
    sheet.current?.dismiss();
    showToast({ text: t(isWishList ? 'SUCCESS_TOAST_WISH_LIST' : 'SUCCESS_TOAST_WAIT_LIST') });
  }

  // The same text is the visible title and the name that a screen reader announces for the sheet.
  const title = t(isWishList ? 'TITLE_WISH_LIST' : 'TITLE_WAIT_LIST');
  return (
    <BottomSheet ref={sheet} closeable aria-label={title}>
      <View style={styles.content}>
        <Text style={styles.title}>{title}</Text>
        <View style={styles.buttons}>
          <Button
            size="large"
            label={t('YES')}
            labelStyle={styles.label}
            loading={isLoading}
            style={styles.button}
            onPress={remove}
          />
          <Button
            type="outlined"
            size="large"
            label={t('CANCEL')}
            labelStyle={styles.label}
            style={styles.button}
            onPress={() => sheet.current?.dismiss()}
          />
        </View>
      </View>
    </BottomSheet>
  );
}

/**
 * `flexGrow: 1` with `flexBasis: 0` makes both buttons equally wide, whatever their labels. In a
 * sheet 320 wide, the padding leaves 256 and the gap 248, so each button gets 124.
 */
const styles = StyleSheet.create({
  content: { width: '100%', paddingHorizontal: 32 },
  title: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14, lineHeight: 24 },
  buttons: { flexDirection: 'row-reverse', gap: 8, marginTop: 16, marginBottom: 24 },
  button: { flexGrow: 1, flexBasis: 0 },
  label: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14 },
});
