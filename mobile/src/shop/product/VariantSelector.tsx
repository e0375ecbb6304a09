/*
 * Renders the variants of a product as a horizontal row of radio options below a label with the
 * name of the current one. It keeps no selection of its own: a press is reported through
 * `onChange`, and the mark moves only when the parent passes a new `value`. The first variant
 * decides whether the row shows colours or sizes.
 */
import { ProductVariantType } from '@mirvela/data/src/shop/enums';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { HorizontalScroll } from '@mirvela/ui/src/basics/HorizontalScroll';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { ColorOrSizeCircle } from './ColorOrSizeCircle';
import { getColorOrSize, getVariantTypeOfProduct, isSoldOut, type ProductVariant } from './model';

/**
 * Generic, so that `onChange` returns the caller's own variant type, including fields that
 * `ProductVariant` doesn't have.
 */
type Props<Variant> = {
  data: Variant[];
  /**
   * Without it, no option is checked and the label ends after the colon.
   */
  value?: Variant;
  onChange: (variant: Variant) => void;
  style?: StyleProp<ViewStyle>;
};

/**
 * Lets the user select a colour or size. Sold-out variants can be selected too, because the user can ask to be notified
 * when they are available again.
 */
export function VariantSelector<Variant extends ProductVariant>({
  data: variants,
  value,
  onChange,
  style,
}: Props<Variant>) {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  const { t } = useLanguage(Namespace.Mobile, {
    keyPrefix: 'COMPONENTS.E_COMMERCE.PRODUCT.PRODUCT_CARD.VARIANT_SELECTOR',
  });
  // An empty list has no first variant and therefore gives `NoVariant`, too.
  const type = getVariantTypeOfProduct(variants);
  if (type === ProductVariantType.NoVariant) return null;
  // The value of the type, such as 'COLOR' or 'SIZE', is also the translation key for the label
  // and for the accessible name of the group.
  return (
    <View style={[styles.selector, style]}>
      <Text style={styles.label}>
        {`${t(type)}: `}
        <Text style={styles.selectedName}>{value?.name}</Text>
      </Text>
      <HorizontalScroll
        role="radiogroup"
        aria-label={t(type)}
        style={styles.scrollView}
        contentContainerStyle={styles.options}
      >
        {variants.map((variant) => {
          // Matched by name, so `value` needn't be the same object as the one in `data`, but the
          // names have to differ within a product.
          const isSelected = variant.name === value?.name;
          // The line over a variant with a stock of 0 ignores touches, so the option below it
          // still receives the press. An unknown stock gets no line.
          return (
            <Press
              key={variant.id}
              role="radio"
              disableHitSlop
              aria-label={variant.name}
              aria-checked={isSelected}
              onPress={() => onChange(variant)}
              style={[styles.option, isSelected && styles.selectedOption]}
            >
              <ColorOrSizeCircle type={type} value={getColorOrSize(variant)} diameter={32} fontSize={12} />
              {isSoldOut(variant) && <View testID="soldOut" style={styles.soldOutLine} />}
            </Press>
          );
        })}
      </HorizontalScroll>
    </View>
  );
}

/**
 * An option is a circle 40 points wide that becomes a pill when a long size needs more room. The
 * sold-out line is 40 long as well, so at 45 degrees it crosses the circle from edge to edge.
 */
const getStyles = themed(({ TEXT }) =>
  StyleSheet.create({
    selector: { gap: 8 },
    label: { fontSize: 12, color: TEXT.REGULAR },
    selectedName: { color: TEXT.DARK },
    // The scroll view clips its content. With 4 more points on each side, it doesn't cut off the focus outline.
    scrollView: { flexGrow: 0, margin: -4 },
    options: { gap: 12, padding: 4, paddingBottom: 20 },
    option: {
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
    selectedOption: { borderColor: TEXT.DARK },
    soldOutLine: {
      position: 'absolute',
      width: 2,
      height: 40,
      backgroundColor: TEXT.LIGHT,
      transform: [{ rotate: '45deg' }],
      pointerEvents: 'none',
    },
  }),
);
