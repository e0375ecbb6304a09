/*
 * Collects a star rating and an optional text in a bottom sheet and sends them as a review of one
 * product in one order. The form hook holds the values: the inputs change them through
 * `form.change`, and the footer's button sends them through `form.save`. The sheet and the form
 * are connected in both directions, because the form can dismiss the sheet and the sheet tells the
 * form when it has been dismissed.
 */
import { isWeb, showToast } from '@mirvela/core';
import { useAddReviewMutation } from '@mirvela/data/src/shop/orderReviews';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useInvalidateOrderDetails } from '@mirvela/shop/src/orders/orders';
import { Button } from '@mirvela/ui/src/basics/Button';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Input } from '@mirvela/ui/src/inputs/Input';
import { BottomSheet, type BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { SheetTitle } from '@mirvela/ui/src/sheets/SheetTitle';
import { useForwardedSheetRef } from '@mirvela/ui/src/sheets/useForwardedSheetRef';
import { Text } from '@mirvela/ui/src/theme/Text';
import { RatingSelector } from '@mirvela/ui/src/values/RatingSelector';
import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { useForm } from '../../common/form/useForm';

/**
 * `orderCode` and `variantId` also identify the draft, so they must belong to the order line that
 * is being rated.
 */
type Props = { ref?: Ref<BottomSheetHandle>; orderCode: string; variantId: string; productId: string };

/**
 * A rating of 0 means that no star is chosen yet. It keeps the submit button disabled, while an
 * empty text doesn't.
 */
const EMPTY_REVIEW = { rating: 0, review: '' };

/**
 * A sheet in which the user rates an ordered product with stars and a text. It is exported for other apps. In this app,
 * the `OrderDetails` screen opens a survey instead of this sheet.
 */
export function ProductRatingBottomSheet({ ref, orderCode, variantId, productId }: Props) {
  const { t } = useLanguage(Namespace.Mobile, {
    keyPrefix: 'COMPONENTS.E_COMMERCE.MY_ORDERS.PRODUCT_RATING_SHEET',
  });
  // One ref serves two users: the parent controls the sheet through the forwarded `ref`, and the
  // form closes it through `sheetRef`.
  const sheetRef = useForwardedSheetRef(ref);
  // The draft key contains the order as well as the variant. If the same variant is in two orders,
  // a text begun for one of them doesn't appear in the other.
  const form = useForm({
    draftKey: `rating ${orderCode} ${variantId}`,
    savedValues: EMPTY_REVIEW,
    // The optional chaining covers the time in which no sheet is mounted and the ref is null.
    close: () => sheetRef.current?.dismiss(),
    closesBehindOtherScreens: true,
  });
  const values = form.values;
  const { invalidate } = useInvalidateOrderDetails(orderCode);
  // Invalidating the order's details matters because the order page reads `userReview` from them
  // to decide between the user's rating and the button to rate.
  const { mutateAsync: addReview } = useAddReviewMutation(() => {
    invalidate();
    showToast({ text: t('SUBMIT_REVIEW_SUCCESSFUL') });
  });

  return (
    <BottomSheet
      ref={sheetRef}
      closeable
      webOnly={isWeb}
      header={<SheetTitle size={16}>{t('SUBMIT_RATING')}</SheetTitle>}
      footer={
        <View style={styles.footer}>
          <Button
            fullWidth
            label={t('SUBMIT')}
            disabled={!values.rating}
            loading={form.isSaving}
            onPress={() =>
              form.save(() => addReview({ orderCode, review: { ...values, variantId, productId } }))
            }
          />
        </View>
      }
      onDismiss={form.markAsClosed}
    >
      <View style={styles.content}>
        <Text style={styles.question}>{t('HOW_DO_YOU_RATE')}</Text>
        <RatingSelector
          rating={values.rating}
          setRating={(rating) => form.change({ rating })}
          style={styles.stars}
        />
        <Input
          multiline
          isInBottomSheet={!isWeb}
          hasError={false}
          label={t('COMMENT')}
          placeholder={t('WRITE_YOUR_COMMENT').trim()}
          value={values.review}
          onChangeText={(review) => form.change({ review })}
          inputStyle={styles.reviewInput}
        />
      </View>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  content: { width: '100%', gap: 16, padding: PAGE.PADDING.HORIZONTAL },
  footer: { paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingVertical: PAGE.PADDING.VERTICAL },
  question: { textAlign: 'center' },
  stars: { alignSelf: 'center' },
  reviewInput: { height: 120 },
});
