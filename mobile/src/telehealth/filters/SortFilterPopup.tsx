import { Namespace, useLanguage } from '@mirvela/i18n';
import { Divider } from '@mirvela/ui/src/basics/Divider';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { RadioButton } from '@mirvela/ui/src/choice/RadioButton';
import { BottomSheet, type BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { SheetTitle } from '@mirvela/ui/src/sheets/SheetTitle';
import { Fragment, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { usePlpFilterSortContext } from './SortFilterContext';

/** A bottom sheet with the sort options of a list, without filters. Selecting an option sorts the list immediately. */
export function SortFilterPopup() {
  const { t } = useLanguage(Namespace.SharedComponents, {
    keyPrefix: 'COMPONENTS.PLP_FILTER_SORT.SORT_BOTTOM_SHEET',
  });
  const {
    sorts: sortOptions,
    sortBy,
    setSortBy,
    showSortBottomSheet: isOpen,
    setShowSortBottomSheet: setOpen,
  } = usePlpFilterSortContext();
  const sheetRef = useRef<BottomSheetHandle>(null);
  useEffect(() => {
    if (isOpen) sheetRef.current?.present();
    else sheetRef.current?.dismiss();
  }, [isOpen]);

  return (
    <BottomSheet
      ref={sheetRef}
      closeable
      header={<SheetTitle size={16}>{t('POPUP_HEADER')}</SheetTitle>}
      onDismiss={() => setOpen(false)}
    >
      <View role="radiogroup" aria-label={t('POPUP_HEADER')} style={styles.items}>
        {sortOptions.map((item, index) => (
          <Fragment key={item.label}>
            {index > 0 && <Divider />}
            <RadioButton
              item={item}
              selected={item.value === sortBy}
              style={styles.item}
              onSelect={() => {
                setSortBy(item.value);
                setOpen(false);
              }}
            />
          </Fragment>
        ))}
      </View>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  items: { width: '100%', paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingBottom: PAGE.PADDING.VERTICAL },
  item: { marginHorizontal: 0, paddingVertical: 20, paddingRight: 0, borderWidth: 0 },
});
