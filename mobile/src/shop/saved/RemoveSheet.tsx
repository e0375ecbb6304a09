/*
 * Holds the question, the request and the success message for taking a product off a saved list. A
 * parent opens it through the ref, and the product's ID is remembered until the next opening.
 * Confirming awaits the mutation that belongs to `listType`, then closes the sheet and shows a
 * toast. If the request fails, the sheet stays open with the same product, so a second press
 * repeats the request.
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
 * The only way in for a parent. Each call replaces the remembered product, so the latest one
 * counts.
 */
export type RemoveSheetHandle = { open: (productId: string) => void };

type Props = { ref?: Ref<RemoveSheetHandle>; listType: EcommerceSavedList };

/** Asks before a product leaves a list. One sheet serves all rows: that of a row would go with it. */
export function RemoveSheet({ ref, listType }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.E_COMMERCE.SAVED.SAVED_MODAL' });
  // This flag picks the mutation, the question and the toast together, which keeps the three in
  // agreement.
  const isWishList = listType === EcommerceSavedList.WishList;
  const sheet = useRef<BottomSheetHandle>(null);
  const [productId, setProductId] = useState('');
  const wishes = useWishListRemoveProductMutation();
  const waits = useWaitListRemoveProductMutation();
  // Choosing between the results, and not between the hook calls, keeps the order of hooks the
  // same in each render. `isLoading` therefore belongs to the list that is being changed.
  const { mutateAsync, isLoading } = isWishList ? wishes : waits;

  // `ref` arrives as an ordinary prop and is optional. The handle exposes `open` alone, so closing
  // stays inside this component.
  useImperativeHandle(ref, () => ({
    open(product) {
      setProductId(product);
      sheet.current?.present();
    },
  }));

  // `productId` is the value from the render that created this function. `open` sets the state,
  // and the render that follows gives the button a function with the new ID.
  async function remove() {
    try {
      await mutateAsync({ productId });
    } catch {
      // Its message has been shown, and she can try again.
      return;
    }
    // Reached only after the request has succeeded, so the toast does not announce a removal that
    // failed.
    sheet.current?.dismiss();
    showToast({ text: t(isWishList ? 'SUCCESS_TOAST_WISH_LIST' : 'SUCCESS_TOAST_WAIT_LIST') });
  }

  const question = t(isWishList ? 'TITLE_WISH_LIST' : 'TITLE_WAIT_LIST');
  return (
    <BottomSheet ref={sheet} closeable aria-label={question}>
      <View style={styles.content}>
        <Text style={styles.question}>{question}</Text>
        <View style={styles.answers}>
          <Button
            size="large"
            label={t('YES')}
            labelStyle={styles.label}
            loading={isLoading}
            style={styles.answer}
            onPress={remove}
          />
          <Button
            type="outlined"
            size="large"
            label={t('CANCEL')}
            labelStyle={styles.label}
            style={styles.answer}
            onPress={() => sheet.current?.dismiss()}
          />
        </View>
      </View>
    </BottomSheet>
  );
}

/**
 * The horizontal padding takes 64 of the width. The two answers share the rest equally after the
 * gap of 8, because both grow from a basis of 0.
 */
const styles = StyleSheet.create({
  content: { width: '100%', paddingHorizontal: 32 },
  question: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14, lineHeight: 24 },
  answers: { flexDirection: 'row-reverse', gap: 8, marginTop: 16, marginBottom: 24 },
  answer: { flexGrow: 1, flexBasis: 0 },
  label: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14 },
});
