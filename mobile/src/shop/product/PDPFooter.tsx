import { Namespace, useLanguage } from '@mirvela/i18n';
import { isSoldOut as isLineSoldOut } from '@mirvela/shop/src/basket/basket';
import { useBasketValue, useCheckoutQuery } from '@mirvela/shop/src/basket/useCheckoutQuery';
import { Button } from '@mirvela/ui/src/basics/Button';
import { NumberSelector } from '@mirvela/ui/src/choice/NumberSelector';
import type { BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Price } from '@mirvela/ui/src/values/Price';
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { getMaxSelectableQuantity, isSoldOut, type ProductVariant } from './model';
import { PDPFirstAddBottomSheet } from './PDPFirstAddBottomSheet';
import { ProductRemindMeButton } from './ProductRemindMeButton';
import { type BasketAction, useBasketActions } from './useBasketActions';

type Props = {
  /** The variant that the user has selected. Without one, the footer is empty. */
  variant?: ProductVariant;
  productId: string;
  name: string;
  imageUrl?: string;
  /** Whether the product was on the user's wait list when it was loaded. */
  isDefaultAddedToWaitList?: boolean | null;
  /** Hides the confirmation sheet, which otherwise opens when the first unit has been added to the basket. */
  hideBottomSheet?: boolean;
  /** Called after the user has changed the basket with this footer. Use it for analytics. */
  onAction?: (action: BasketAction) => void;
};

/**
 * The footer of a product detail page (PDP). Shows the price of the selected variant and one action: add it to the
 * basket, change its quantity, remove it if it has sold out, or be notified when it is available again.
 */
export function PDPFooter({
  variant,
  productId,
  name,
  imageUrl,
  isDefaultAddedToWaitList: wasOnWaitList,
  hideBottomSheet: hidesConfirmationSheet = false,
  onAction,
}: Props) {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.E_COMMERCE.PDP.FOOTER' });
  const confirmationSheetRef = useRef<BottomSheetHandle>(null);
  const basketLine = useBasketValue((basket) =>
    basket?.lines.find((line) => line.variant.id === variant?.id),
  );
  const isBasketLoading = useCheckoutQuery(false).isInitialLoading;
  const { isBusy: isBasketChanging, addFirst, addUnit, removeUnit, removeLine } = useBasketActions(onAction);

  if (!variant) return null;

  const isBusy = isBasketChanging || isBasketLoading;
  const price = variant.pricing?.price?.net.amount;
  const undiscountedPrice = variant.pricing?.priceUndiscounted?.net.amount;
  // Product and basket are loaded at different times, so their stock figures can differ. Check both.
  const isBasketLineSoldOut = basketLine ? isLineSoldOut(basketLine) : false;

  const renderAction = () => {
    if (basketLine && isBasketLineSoldOut)
      return (
        <Button
          type="outlined"
          size="large"
          label={t('REMOVE')}
          leftIcon={{ name: 'Delete', size: 24 }}
          loading={isBusy}
          style={styles.removeButton}
          onPress={() => removeLine(basketLine.id)}
        />
      );
    if (basketLine)
      return (
        <NumberSelector
          // The selector stores its count in its state. The key resets it when the user selects another variant.
          key={basketLine.id}
          removable
          size="large"
          value={basketLine.quantity}
          max={getMaxSelectableQuantity(variant, basketLine.quantity)}
          loading={isBusy}
          style={styles.action}
          onChange={(change) => (change > 0 ? addUnit(basketLine.id) : removeUnit(basketLine.id))}
          onRemove={() => removeUnit(basketLine.id)}
        />
      );
    if (isSoldOut(variant))
      return <ProductRemindMeButton productId={productId} isDefaultAddedToWaitList={wasOnWaitList} />;
    return (
      <Button
        size="large"
        label={t('ADD')}
        leftIcon={{ name: 'Add', size: 24 }}
        loading={isBusy}
        style={styles.action}
        onPress={async () => {
          if (await addFirst(variant.id)) confirmationSheetRef.current?.present();
        }}
      />
    );
  };

  return (
    <View testID="productFooter" style={styles.row}>
      <View style={styles.priceOrStatus}>
        {isSoldOut(variant) ? (
          <>
            <Text style={styles.soldOut}>{t('SUPPLY_LOADING')}</Text>
            {isBasketLineSoldOut && <Text style={styles.unavailable}>{t('NOT_AVAILABLE')}</Text>}
          </>
        ) : (
          <Price value={undiscountedPrice} discountedValue={price} />
        )}
      </View>
      {renderAction()}
      {!hidesConfirmationSheet && (
        <PDPFirstAddBottomSheet
          ref={confirmationSheetRef}
          imageUrl={imageUrl}
          productName={name}
          undiscountedPrice={undiscountedPrice}
          price={price}
        />
      )}
    </View>
  );
}

const getStyles = themed(({ SEMANTIC, TEXT }) =>
  StyleSheet.create({
    row: { flexDirection: 'row-reverse', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
    priceOrStatus: { flexShrink: 1, justifyContent: 'center', minHeight: 52 },
    soldOut: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 16, color: TEXT.REGULAR },
    unavailable: { fontSize: 12, color: SEMANTIC.ERROR.REGULAR },
    action: { minWidth: 144 },
    removeButton: { minWidth: 112, maxWidth: 144 },
  }),
);
