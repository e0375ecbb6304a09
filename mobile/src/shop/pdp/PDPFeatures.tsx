/*
 * Shows a selection of a product's attributes as chips, each with the attribute's name and its
 * first value. `getAttributeChips` decides both which attributes become chips and whether the
 * button is needed, while the modal receives the unshortened list. The button opens the modal
 * through a ref, so this component holds no state for it and doesn't render again when it opens.
 */
import { Namespace, useLanguage } from '@mirvela/i18n';
import { HorizontalScroll } from '@mirvela/ui/src/basics/HorizontalScroll';
import { Press } from '@mirvela/ui/src/basics/Press';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { ProductFeatureModal, type ProductFeatureModalHandle } from './ProductFeatureModal';
import { getAttributeChips, type ProductAttribute } from './productContent';

/** A scrolling row with the first attributes of a product. If there are more, its last button opens the full list. */
export function PDPFeatures({ items }: { items: ProductAttribute[] }) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.E_COMMERCE.PDP.FEATURES' });
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  const modalRef = useRef<ProductFeatureModalHandle>(null);
  // Both values come from one call, so the button always matches the way the list was shortened.
  const { chips, hasMore } = getAttributeChips(items);
  // A chip needs a named first value. An attribute without one yields `false` or nothing visible,
  // so the row can have fewer chips than `chips` has entries. With the values "Cotton" and
  // "Linen", the chip shows "Cotton" only. The slugs are React keys and must be unique. On the
  // web, `tabIndex` lets the keyboard focus the row and scroll it, and the label tells a screen
  // reader what has the focus.
  return (
    <View style={styles.block}>
      <Text role="heading" aria-level={2} style={styles.title}>
        {t('TITLE')}
      </Text>
      <HorizontalScroll
        tabIndex={0}
        aria-label={t('TITLE')}
        style={styles.scrollView}
        contentContainerStyle={styles.chips}
      >
        {chips.map(
          ({ attribute, values: [firstValue] }) =>
            !!firstValue?.name && (
              <View key={attribute.slug} style={styles.chip}>
                <Text style={styles.name}>{attribute.name}</Text>
                <Text style={styles.value}>{firstValue.name}</Text>
              </View>
            ),
        )}
        {hasMore && (
          <Press
            fadeOnPress
            role="button"
            style={styles.showAllButton}
            onPress={() => modalRef.current?.open()}
          >
            <Text style={styles.showAllText}>{t('SHOW_ALL')}</Text>
            <Icon name="ChevronLeft" size={18} color={tokens.PRIMARY.REGULAR} />
          </Press>
        )}
      </HorizontalScroll>
      <ProductFeatureModal ref={modalRef} items={items} />
    </View>
  );
}

/**
 * The horizontal padding belongs to the content, not to the scroll view. The chips therefore start
 * in line with the title, but can slide up to the edge of the row when scrolled. The negative
 * `outlineOffset` keeps the button's outline inside its edge, where the scroll view can't clip it.
 */
const getStyles = themed(({ BACKGROUND, PRIMARY, TEXT }) =>
  StyleSheet.create({
    block: { gap: 12, marginBottom: 24 },
    title: { marginHorizontal: PAGE.PADDING.HORIZONTAL, fontFamily: FONTS.PERSIAN.BOLD, fontSize: 18 },
    scrollView: { flexGrow: 0 },
    chips: { gap: 8, paddingHorizontal: PAGE.PADDING.HORIZONTAL },
    chip: {
      gap: 4,
      paddingHorizontal: 12,
      paddingVertical: 8,
      borderRadius: 8,
      backgroundColor: BACKGROUND.LIGHTER,
    },
    name: { color: TEXT.REGULAR, fontSize: 12 },
    value: { fontSize: 12 },
    showAllButton: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      gap: 4,
      paddingHorizontal: 12,
      borderRadius: 8,
      backgroundColor: PRIMARY.LIGHT,
      outlineOffset: -2,
    },
    showAllText: { color: PRIMARY.REGULAR, fontFamily: FONTS.PERSIAN.BOLD, fontSize: 12 },
  }),
);
