import { Namespace, useLanguage } from '@mirvela/i18n';
import isEqual from 'fast-deep-equal';
import { Fragment, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '../basics/Button';
import { Divider } from '../basics/Divider';
import { PAGE } from '../basics/page';
import { CheckBox } from '../choice/CheckBox';
import { type ChoiceItem, hasItem, toggleItem } from '../choice/items';
import { BottomSheet, type BottomSheetProps } from '../overlay/BottomSheet';
import { SheetTitle } from './SheetTitle';
import { useSheetRef } from './useSheetRef';

type Props<Item extends ChoiceItem> = Omit<BottomSheetProps, 'onDismiss'> & {
  items: Item[];
  selectedFilters: Item[];
  submit: (filters: Item[]) => void;
};

/** Any of several filters. They hold only once they are submitted. */
export function FilterBottomSheet<Item extends ChoiceItem>({
  ref,
  items,
  selectedFilters,
  submit,
  ...props
}: Props<Item>) {
  const { t } = useLanguage(Namespace.SharedComponents, { keyPrefix: 'COMPONENTS.FILTER_BOTTOM_SHEET' });
  const sheet = useSheetRef(ref);
  const [pending, setPending] = useState(selectedFilters);
  const [startedFrom, startFrom] = useState(selectedFilters);
  // By content: a caller may build an equal list at each render.
  if (!isEqual(startedFrom, selectedFilters)) {
    startFrom(selectedFilters);
    setPending(selectedFilters);
  }

  return (
    <BottomSheet
      {...props}
      ref={sheet}
      closeable
      header={<SheetTitle size={16}>{t('FILTER')}</SheetTitle>}
      footer={
        <View style={styles.footer}>
          <Button
            fullWidth
            type="outlined"
            label={t('SUBMIT_FILTER')}
            disabled={isEqual(pending, selectedFilters)}
            onPress={() => {
              submit(pending);
              sheet.current?.dismiss();
            }}
          />
        </View>
      }
      onDismiss={() => setPending(selectedFilters)}
    >
      <View role="group" aria-label={t('FILTER')} style={styles.items}>
        {items.map((item, index) => (
          <Fragment key={String(item.value)}>
            {index > 0 && <Divider />}
            <CheckBox
              item={item}
              selected={hasItem(pending, item)}
              style={styles.item}
              onSelect={() => setPending(toggleItem(pending, item))}
            />
          </Fragment>
        ))}
      </View>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  items: { width: '100%', paddingHorizontal: PAGE.PADDING.HORIZONTAL },
  item: { marginHorizontal: 0 },
  footer: { paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingTop: 8, paddingBottom: 24 },
});
