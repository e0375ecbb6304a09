import { ItemsSortType } from '@mirvela/data/src/telehealth/enums';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Button } from '@mirvela/ui/src/basics/Button';
import { PAGE } from '@mirvela/ui/src/basics/page';
import type { BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { SortBottomSheet } from '@mirvela/ui/src/sheets/SortBottomSheet';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useGapify } from '../support/useGapify';

type Props = { order: ItemsSortType; setOrder: (order: ItemsSortType) => void };

/** Stands above reviews and says in which order they come. */
export function ReviewsHeading({ order, setOrder }: Props) {
  const { t } = useLanguage(Namespace.SharedComponents, { keyPrefix: 'COMPONENTS.REVIEWS' });
  const orders = [
    { label: t('NEWEST'), value: ItemsSortType.NEWEST },
    { label: t('OLDEST'), value: ItemsSortType.OLDEST },
  ];
  const selected = orders.find(({ value }) => value === order);
  const sheet = useRef<BottomSheetHandle>(null);
  const support = useGapify();
  const hidesSupport = useRef(false);

  function open() {
    // Its button would lie over the sheet.
    hidesSupport.current = support.displayed;
    if (hidesSupport.current) support.hideGapify();
    sheet.current?.present();
  }

  return (
    <View style={styles.row}>
      <Text role="heading" aria-level={2} style={styles.title}>
        {t('TITLE')}
      </Text>
      <Button type="text" label={selected?.label} rightIcon={{ name: 'Sort', size: 20 }} onPress={open} />
      <SortBottomSheet
        ref={sheet}
        items={orders}
        selectedItem={selected}
        setSelected={({ value }) => setOrder(value)}
        onDismiss={() => {
          if (hidesSupport.current) support.showGapify();
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row-reverse',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: PAGE.PADDING.HORIZONTAL,
    paddingTop: 16,
  },
  title: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14 },
});
