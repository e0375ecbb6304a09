import { ItemsSortType } from '@mirvela/data/src/telehealth/enums';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Button } from '@mirvela/ui/src/basics/Button';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { SlowLoadingIndicator } from '@mirvela/ui/src/lists/SlowLoadingIndicator';
import type { BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { SortBottomSheet } from '@mirvela/ui/src/sheets/SortBottomSheet';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useGapify } from '../support/useGapify';

type Props = {
  order: ItemsSortType;
  setOrder: (order: ItemsSortType) => void;
  /** Whether the reviews below are still in the previous order, because the new ones are loading. */
  areReviewsOutdated: boolean;
};

export function ReviewsHeading({ order, setOrder, areReviewsOutdated }: Props) {
  const { t } = useLanguage(Namespace.SharedComponents, { keyPrefix: 'COMPONENTS.REVIEWS' });
  const sortOptions = [
    { label: t('NEWEST'), value: ItemsSortType.NEWEST },
    { label: t('OLDEST'), value: ItemsSortType.OLDEST },
  ];
  const selected = sortOptions.find(({ value }) => value === order);
  const sortSheet = useRef<BottomSheetHandle>(null);
  const supportChat = useGapify();
  const didHideSupportButton = useRef(false);

  function openSortSheet() {
    // The floating support button would cover the sheet, so hide it until the sheet closes.
    didHideSupportButton.current = supportChat.displayed;
    if (didHideSupportButton.current) supportChat.hideGapify();
    sortSheet.current?.present();
  }

  return (
    <View style={styles.row}>
      <Text role="heading" aria-level={2} style={styles.title}>
        {t('TITLE')}
      </Text>
      <Button
        type="text"
        label={selected?.label}
        rightIcon={{ name: 'Sort', size: 20 }}
        onPress={openSortSheet}
      />
      {areReviewsOutdated && <SlowLoadingIndicator />}
      <SortBottomSheet
        ref={sortSheet}
        items={sortOptions}
        selectedItem={selected}
        setSelected={({ value }) => setOrder(value)}
        onDismiss={() => {
          if (didHideSupportButton.current) supportChat.showGapify();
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
