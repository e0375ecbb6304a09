/*
 * Shows the picture, name and price of a product with two ways to go on: stay on the page or view
 * the basket. The sheet doesn't open itself; the parent calls `present()` through `ref`, as
 * `PDPFooter` does once `addFirst` has succeeded. It doesn't read the basket, so what it shows
 * comes from its props.
 */
import { isWeb } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { goTo, PAGES } from '@mirvela/navigation';
import { Button } from '@mirvela/ui/src/basics/Button';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Image } from '@mirvela/ui/src/media/Image';
import { BottomSheet, type BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { SheetTitle } from '@mirvela/ui/src/sheets/SheetTitle';
import { useForwardedSheetRef } from '@mirvela/ui/src/sheets/useForwardedSheetRef';
import { Text } from '@mirvela/ui/src/theme/Text';
import { Price } from '@mirvela/ui/src/values/Price';
import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';

type Props = {
  ref?: Ref<BottomSheetHandle>;
  imageUrl?: string;
  productName: string;
  /**
   * The price before a discount. With 100 here and 80 in `price`, `Price` gets 100 as `value` and
   * 80 as `discountedValue`.
   */
  undiscountedPrice?: number;
  price?: number;
};

/** Confirms that the first unit of a product was added to the basket. Later units are added without this sheet. */
export function PDPFirstAddBottomSheet({ ref, imageUrl, productName, undiscountedPrice, price }: Props) {
  const { t } = useLanguage(Namespace.Mobile, {
    keyPrefix: 'COMPONENTS.E_COMMERCE.PDP.FIRST_ADD_BOTTOM_SHEET',
  });
  // Both the parent and the buttons below control the sheet. The parent's `ref` can be absent or a
  // callback, so it can't be relied on for a `current` to dismiss.
  const sheetRef = useForwardedSheetRef(ref);
  const dismiss = () => sheetRef.current?.dismiss();
  return (
    <BottomSheet
      ref={sheetRef}
      closeable
      webOnly={isWeb}
      header={<SheetTitle size={14}>{t('PRODUCT_ADDED')}</SheetTitle>}
    >
      <View style={styles.product}>
        <Image alt="" source={imageUrl} backgroundColor="transparent" style={styles.picture} />
        <View style={styles.texts}>
          <Text style={styles.name}>{productName}</Text>
          <Price value={undiscountedPrice} discountedValue={price} currencySize={12} />
        </View>
      </View>
      <View style={styles.buttons}>
        <Button size="large" label={t('CONTINUE_SHOPPING')} style={styles.button} onPress={dismiss} />
        <Button
          type="outlined"
          size="large"
          label={t('VIEW_BASKET')}
          style={styles.button}
          onPress={() => {
            // The sheet is dismissed explicitly, so that closing it doesn't depend on the
            // navigation.
            dismiss();
            goTo(PAGES.BASKET.COMPONENT);
          }}
        />
      </View>
    </BottomSheet>
  );
}

/**
 * `flexBasis: 0` with `flexGrow: 1` makes the two buttons equally wide, whatever the length of
 * their labels.
 */
const styles = StyleSheet.create({
  product: {
    flexDirection: 'row-reverse',
    alignItems: 'center',
    gap: 12,
    width: '100%',
    paddingHorizontal: PAGE.PADDING.HORIZONTAL,
  },
  picture: { width: 120, height: 120, borderRadius: 8 },
  texts: { flex: 1, gap: 8 },
  name: { fontSize: 12, lineHeight: 20 },
  buttons: { flexDirection: 'row-reverse', gap: 8, width: '100%', padding: PAGE.PADDING.HORIZONTAL },
  button: { flexGrow: 1, flexBasis: 0 },
});
