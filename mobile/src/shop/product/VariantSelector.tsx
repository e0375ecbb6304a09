import { ProductVariantType } from '@mirvela/data/src/shop/enums';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { HorizontalScroll } from '@mirvela/ui/src/basics/HorizontalScroll';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { getVariantValue, isSoldOut, type ProductVariant, productTypeOf } from './model';
import { VariantSwatch } from './VariantSwatch';

type Props<Variant> = {
  data: Variant[];
  value?: Variant;
  onChange: (variant: Variant) => void;
  style?: StyleProp<ViewStyle>;
};

/** The colours or sizes of a product, side by side. One that is sold out can be chosen too: she may want to wait. */
export function VariantSelector<Variant extends ProductVariant>({
  data,
  value,
  onChange,
  style,
}: Props<Variant>) {
  const { tokens } = useTheme();
  const styles = stylesOf(tokens);
  const { t } = useLanguage(Namespace.Mobile, {
    keyPrefix: 'COMPONENTS.E_COMMERCE.PRODUCT.PRODUCT_CARD.VARIANT_SELECTOR',
  });
  const type = productTypeOf(data);
  if (type === ProductVariantType.NoVariant) return null;
  return (
    <View style={[styles.selector, style]}>
      <Text style={styles.label}>
        {`${t(type)}: `}
        <Text style={styles.chosen}>{value?.name}</Text>
      </Text>
      <HorizontalScroll
        role="radiogroup"
        aria-label={t(type)}
        style={styles.strip}
        contentContainerStyle={styles.rings}
      >
        {data.map((variant) => {
          const isChosen = variant.name === value?.name;
          return (
            <Press
              key={variant.id}
              role="radio"
              disableHitSlop
              aria-label={variant.name}
              aria-checked={isChosen}
              onPress={() => onChange(variant)}
              style={[styles.ring, isChosen && styles.chosenRing]}
            >
              <VariantSwatch type={type} value={getVariantValue(variant)} diameter={32} fontSize={12} />
              {isSoldOut(variant) && <View testID="soldOut" style={styles.strike} />}
            </Press>
          );
        })}
      </HorizontalScroll>
    </View>
  );
}

const stylesOf = themed(({ TEXT }) =>
  StyleSheet.create({
    selector: { gap: 8 },
    label: { fontSize: 12, color: TEXT.REGULAR },
    chosen: { color: TEXT.DARK },
    // Leaves room for the ring that shows the keyboard's focus.
    strip: { flexGrow: 0, margin: -4 },
    rings: { gap: 12, padding: 4, paddingBottom: 20 },
    ring: {
      alignItems: 'center',
      justifyContent: 'center',
      minWidth: 40,
      height: 40,
      paddingHorizontal: 3,
      borderWidth: 1,
      borderColor: TEXT.LIGHTEST,
      borderRadius: 20,
      outlineOffset: 1,
    },
    chosenRing: { borderColor: TEXT.DARK },
    strike: {
      position: 'absolute',
      width: 2,
      height: 40,
      backgroundColor: TEXT.LIGHT,
      transform: [{ rotate: '45deg' }],
      pointerEvents: 'none',
    },
  }),
);
