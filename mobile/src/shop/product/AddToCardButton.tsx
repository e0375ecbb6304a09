import { ProductVariantType } from '@mirvela/data/src/shop/enums';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useCheckoutValue } from '@mirvela/shop/src/basket/useCheckoutQuery';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Spinner } from '@mirvela/ui/src/basics/Spinner';
import { NumberSelector } from '@mirvela/ui/src/choice/NumberSelector';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { memo, useRef } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { AddToCardModal, type AddToCardModalHandle } from './AddToCardModal';
import { countInBasket, getMaxQuantity, isAvailable, type ProductCardData, productTypeOf } from './model';
import { openProduct } from './openProduct';
import { type ReportBasketAction, useBasketActions } from './useBasketActions';

type Props = Pick<ProductCardData, 'id' | 'name' | 'variants'> & {
  onAction?: ReportBasketAction;
  style?: StyleProp<ViewStyle>;
};

/**
 * Puts a product into the basket, and shows how much of it lies there. It reads the basket that the screen has
 * loaded.
 */
export const AddToCardButton = memo(function AddToCardButton({ style, ...product }: Props) {
  const isSimple =
    product.variants?.length && productTypeOf(product.variants) === ProductVariantType.NoVariant;
  return <View style={style}>{isSimple ? <Simple {...product} /> : <Choice {...product} />}</View>;
});

const SPOKEN = 'COMPONENTS.E_COMMERCE.PRODUCT.PRODUCT_CARD.SPOKEN';

type FormProps = Omit<Props, 'style'>;

/** A product that comes in one kind: it goes into the basket from here. */
function Simple({ id, name, variants, onAction }: FormProps) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: SPOKEN });
  const line = useCheckoutValue((checkout) =>
    checkout?.lines.find(({ variant }) => variant.product.id === id),
  );
  const { isBusy, addFirst, add, remove, purge } = useBasketActions(onAction);
  const [first] = variants ?? [];
  if (!line)
    return (
      <Plus
        name={name}
        disabled={!isAvailable(variants)}
        isBusy={isBusy}
        onPress={() => first && addFirst(first.id)}
      />
    );
  const variant = variants?.find((item) => item.id === line.variant.id) ?? first;
  return (
    <View role="group" aria-label={t('IN_BASKET', { name, count: line.quantity })}>
      <NumberSelector
        removable
        value={line.quantity}
        max={getMaxQuantity(variant, line.quantity)}
        loading={isBusy}
        style={styles.stepper}
        onChange={(step) => (step > 0 ? add(line.id) : remove(line.id))}
        onRemove={() => purge(line.id)}
      />
    </View>
  );
}

/** A product of several colours or sizes: she chooses one first. */
function Choice({ id, name, variants, onAction }: FormProps) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: SPOKEN });
  const picker = useRef<AddToCardModalHandle>(null);
  const count = useCheckoutValue((checkout) => countInBasket(variants, checkout?.lines)) ?? 0;

  function choose() {
    if (variants?.length) picker.current?.open();
    // There is nothing to choose from here. Its page may know more.
    else openProduct(id);
  }

  return (
    <>
      {count > 0 ? (
        <View>
          <View aria-hidden>
            <NumberSelector disabled value={count} style={styles.stepper} />
          </View>
          {/* The stepper lets no press through, so this lies over it. */}
          <Press
            role="button"
            aria-label={t('IN_BASKET', { name, count })}
            style={styles.cover}
            onPress={choose}
          />
        </View>
      ) : (
        <Plus name={name} disabled={!isAvailable(variants)} onPress={choose} />
      )}
      <AddToCardModal ref={picker} id={id} onAction={onAction} />
    </>
  );
}

type PlusProps = { name: string; disabled: boolean; isBusy?: boolean; onPress: () => void };

function Plus({ name, disabled, isBusy = false, onPress }: PlusProps) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: SPOKEN });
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
  cover: { ...StyleSheet.absoluteFill, borderRadius: 32 },
});
