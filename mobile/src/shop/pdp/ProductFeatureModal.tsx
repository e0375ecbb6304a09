import { MAX_CONTAINER_WIDTH } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Divider } from '@mirvela/ui/src/basics/Divider';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Header } from '@mirvela/ui/src/header/Header';
import { Modal } from '@mirvela/ui/src/overlay/Modal';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { type Ref, useImperativeHandle, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import type { ProductAttribute } from './productContent';

export type ProductFeatureModalHandle = { open: () => void };

type Props = { ref?: Ref<ProductFeatureModalHandle>; items: ProductAttribute[] };

export function ProductFeatureModal({ ref, items }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.E_COMMERCE.PDP.FEATURES_MODAL' });
  const styles = getStyles(useTheme().tokens);
  const { width } = useWindowDimensions();
  const [isVisible, setVisible] = useState(false);
  const close = () => setVisible(false);
  useImperativeHandle(ref, () => ({ open: () => setVisible(true) }), []);
  return (
    <Modal
      visible={isVisible}
      type="fullPage"
      isScrollable
      deviceWidth={Math.min(MAX_CONTAINER_WIDTH, width)}
      aria-label={t('TITLE')}
      header={<Header hasBack={false} hasBanner={false} title={t('TITLE')} onClose={close} />}
      onDismiss={close}
      onBackButtonPress={close}
    >
      <View style={styles.list}>
        {items.map(
          ({ attribute, values: [firstValue] }, index) =>
            !!firstValue?.name && (
              <View key={attribute.slug}>
                <View style={styles.row}>
                  <Text style={styles.name}>{attribute.name}</Text>
                  <Text style={styles.value}>{firstValue.name}</Text>
                </View>
                {index < items.length - 1 && <Divider />}
              </View>
            ),
        )}
      </View>
    </Modal>
  );
}

const getStyles = themed(({ TEXT }) =>
  StyleSheet.create({
    list: { paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingVertical: PAGE.PADDING.VERTICAL },
    row: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      justifyContent: 'space-between',
      gap: 16,
      paddingVertical: 12,
    },
    name: { flexShrink: 1, color: TEXT.REGULAR, fontFamily: FONTS.PERSIAN.BOLD, fontSize: 12 },
    value: { flexShrink: 1, fontSize: 14, textAlign: 'left' },
  }),
);
