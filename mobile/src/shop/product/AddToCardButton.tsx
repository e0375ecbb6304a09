import { ProductVariantType } from '@mirvela/data/src/shop/enums';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useBasketValue } from '@mirvela/shop/src/basket/useCheckoutQuery';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Spinner } from '@mirvela/ui/src/basics/Spinner';
import { NumberSelector } from '@mirvela/ui/src/choice/NumberSelector';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { memo, useRef } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { AddToCardModal, type VariantPickerHandle } from './AddToCardModal';
import {
  countInBasket,
  getMaxSelectableQuantity,
  getVariantTypeOfProduct,
  isAvailable,
  type ProductCardData,
} from './model';
import { openProduct } from './openProduct';
import { type BasketAction, useBasketActions } from './useBasketActions';

type Props = Pick<ProductCardData, 'id' | 'name' | 'variants'> & {
  /** Called after the user has changed the basket with this button. Use it for analytics. */
  onAction?: (action: BasketAction) => void;
  style?: StyleProp<ViewStyle>;
};

/**
 * Adds a product to the basket and shows how many units are in it. It only reads the cached basket: another component
 * of the screen must load it, for example the `BasketButton` in the header. "Card" in the name is a typo for "cart".
 */
export const AddToCardButton = memo(function AddToCardButton({ style, ...product }: Props) {
  const canAddDirectly =
    product.variants?.length && getVariantTypeOfProduct(product.variants) === ProductVariantType.NoVariant;
  return (
    <View style={style}>
      {canAddDirectly ? <QuantityButton {...product} /> : <ChooseVariantButton {...product} />}
    </View>
  );
});

const SCREEN_READER_KEY_PREFIX = 'COMPONENTS.E_COMMERCE.PRODUCT.PRODUCT_CARD.SPOKEN';

type ButtonProps = Omit<Props, 'style'>;

/** For products without colours or sizes. They are added to the basket without opening the variant picker. */
function QuantityButton({ id, name, variants, onAction }: ButtonProps) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: SCREEN_READER_KEY_PREFIX });
  const basketLine = useBasketValue((basket) =>
    basket?.lines.find(({ variant }) => variant.product.id === id),
  );
  const { isBusy, addFirst, addUnit, removeUnit, removeLine } = useBasketActions(onAction);
  const [firstVariant] = variants ?? [];
  if (!basketLine)
    return (
      <PlusButton
        name={name}
        disabled={!isAvailable(variants)}
        isBusy={isBusy}
        onPress={() => firstVariant && addFirst(firstVariant.id)}
      />
    );
  const variant = variants?.find((item) => item.id === basketLine.variant.id) ?? firstVariant;
  return (
    <View role="group" aria-label={t('IN_BASKET', { name, count: basketLine.quantity })}>
      <NumberSelector
        removable
        value={basketLine.quantity}
        max={getMaxSelectableQuantity(variant, basketLine.quantity)}
        loading={isBusy}
        style={styles.stepper}
        onChange={(change) => (change > 0 ? addUnit(basketLine.id) : removeUnit(basketLine.id))}
        onRemove={() => removeLine(basketLine.id)}
      />
    </View>
  );
}

/** For products with colours or sizes. The user must choose one in the variant picker before it is added. */
function ChooseVariantButton({ id, name, variants, onAction }: ButtonProps) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: SCREEN_READER_KEY_PREFIX });
  const pickerRef = useRef<VariantPickerHandle>(null);
  const quantityInBasket = useBasketValue((basket) => countInBasket(variants, basket?.lines)) ?? 0;

  function selectVariantOrOpenProduct() {
    if (variants?.length) pickerRef.current?.open();
    // The list has no variants for this product, so there is nothing to choose here. Open the product's page instead.
    else openProduct(id);
  }

  return (
    <>
      {quantityInBasket > 0 ? (
        <View>
          <View aria-hidden>
            <NumberSelector disabled value={quantityInBasket} style={styles.stepper} />
          </View>
          {/* The disabled stepper blocks presses, so a transparent button is positioned over it. */}
          <Press
            role="button"
            aria-label={t('IN_BASKET', { name, count: quantityInBasket })}
            style={styles.overlayButton}
            onPress={selectVariantOrOpenProduct}
          />
        </View>
      ) : (
        <PlusButton name={name} disabled={!isAvailable(variants)} onPress={selectVariantOrOpenProduct} />
      )}
      <AddToCardModal ref={pickerRef} id={id} onAction={onAction} />
    </>
  );
}

type PlusButtonProps = { name: string; disabled: boolean; isBusy?: boolean; onPress: () => void };

function PlusButton({ name, disabled, isBusy = false, onPress }: PlusButtonProps) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: SCREEN_READER_KEY_PREFIX });
  return (
    <Press
      role="button"
      aria-label={t('ADD', { name })}
      aria-busy={isBusy}
      disabled={disabled}
      onPress={onPress}
      style={[styles.plus, { backgroundColor: disabled ? tokens.DIVIDER : tokens.PRIMARY.REGULAR }]}
    >
      {isBusy ? <Spinner size={24} /> : <Icon name="Plus" color={tokens.BACKGROUND.WHITE} />}
    </Press>
  );
}

const styles = StyleSheet.create({
  plus: { alignItems: 'center', justifyContent: 'center', width: 32, height: 32, borderRadius: 16 },
  stepper: { minWidth: 70 },
  overlayButton: { ...StyleSheet.absoluteFill, borderRadius: 32 },
});
