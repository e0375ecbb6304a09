import { Namespace, useLanguage } from '@mirvela/i18n';
import { isSoldOut as isLineSoldOut } from '@mirvela/shop/src/basket/checkout';
import { useCheckoutQuery, useCheckoutValue } from '@mirvela/shop/src/basket/useCheckoutQuery';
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
import { getMaxQuantity, isSoldOut, type ProductVariant } from './model';
import { PDPFirstAddBottomSheet } from './PDPFirstAddBottomSheet';
import { ProductRemindMeButton } from './ProductRemindMeButton';
import { type ReportBasketAction, useBasketActions } from './useBasketActions';

type Props = {
  /** The chosen one. */
  variant: ProductVariant;
  productId: string;
  name: string;
  imageUrl?: string;
  isDefaultAddedToWaitList?: boolean | null;
  /** Leaves out the sheet that follows on a first unit. */
  hideBottomSheet?: boolean;
  onAction?: ReportBasketAction;
};

/** What stands in the footer of a product: what the chosen variant costs, and the one thing she can do with it now. */
export function PDPFooter({
  variant,
  productId,
  name,
  imageUrl,
  isDefaultAddedToWaitList,
  hideBottomSheet = false,
  onAction,
}: Props) {
  const { tokens } = useTheme();
  const styles = stylesOf(tokens);
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.E_COMMERCE.PDP.FOOTER' });
  const sheet = useRef<BottomSheetHandle>(null);
  const line = useCheckoutValue((checkout) => checkout?.lines.find((item) => item.variant.id === variant.id));
  const isReading = useCheckoutQuery(false).isInitialLoading;
  const { isBusy: isChanging, addFirst, add, remove, purge } = useBasketActions(onAction);

  const isBusy = isChanging || isReading;
  const price = variant.pricing?.price?.net.amount;
  const undiscountedPrice = variant.pricing?.priceUndiscounted?.net.amount;
  // The basket has its own copy of the stock, and may know of it earlier or later.
  const isLineGone = line ? isLineSoldOut(line) : false;

  const action = () => {
    if (line && isLineGone)
      return (
        <Button
          type="outlined"
          size="large"
          label={t('REMOVE')}
          leftIcon={{ name: 'Delete', size: 24 }}
          loading={isBusy}
          style={styles.remove}
          onPress={() => purge(line.id)}
        />
      );
    if (line)
      return (
        <NumberSelector
          // Another variant has its own count.
          key={line.id}
          removable
          size="large"
          value={line.quantity}
          max={getMaxQuantity(variant, line.quantity)}
          loading={isBusy}
          style={styles.action}
          onChange={(step) => (step > 0 ? add(line.id) : remove(line.id))}
          onRemove={() => remove(line.id)}
        />
      );
    if (isSoldOut(variant))
      return (
        <ProductRemindMeButton productId={productId} isDefaultAddedToWaitList={isDefaultAddedToWaitList} />
      );
    return (
      <Button
        size="large"
        label={t('ADD')}
        leftIcon={{ name: 'Add', size: 24 }}
        loading={isBusy}
        style={styles.action}
        onPress={async () => {
          if (await addFirst(variant.id)) sheet.current?.present();
        }}
      />
    );
  };

  return (
    <View testID="productFooter" style={styles.row}>
      <View style={styles.information}>
        {isSoldOut(variant) ? (
          <>
            <Text style={styles.soldOut}>{t('SUPPLY_LOADING')}</Text>
            {isLineGone && <Text style={styles.gone}>{t('NOT_AVAILABLE')}</Text>}
          </>
        ) : (
          <Price value={undiscountedPrice} discountedValue={price} />
        )}
      </View>
      {action()}
      {!hideBottomSheet && (
        <PDPFirstAddBottomSheet
          ref={sheet}
          imageUrl={imageUrl}
          productName={name}
          undiscountedPrice={undiscountedPrice}
          price={price}
        />
      )}
    </View>
  );
}

const stylesOf = themed(({ SEMANTIC, TEXT }) =>
  StyleSheet.create({
    row: { flexDirection: 'row-reverse', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
    information: { flexShrink: 1, justifyContent: 'center', minHeight: 52 },
    soldOut: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 16, color: TEXT.REGULAR },
    gone: { fontSize: 12, color: SEMANTIC.ERROR.REGULAR },
    action: { minWidth: 144 },
    remove: { minWidth: 112, maxWidth: 144 },
  }),
);
