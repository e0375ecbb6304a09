/*
 * Lists sort orders as radio buttons in a bottom sheet. Pressing one reports it to the parent and
 * closes the sheet, so unlike the filter sheet there is no draft and no submit button. The
 * selected item is not stored here but comes from the parent.
 */
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { Divider } from '../basics/Divider';
import { PAGE } from '../basics/page';
import type { ChoiceItem } from '../choice/choiceItems';
import { RadioButton } from '../choice/RadioButton';
import { BottomSheet, type BottomSheetProps } from '../overlay/BottomSheet';
import { SheetTitle } from './SheetTitle';
import { useForwardedSheetRef } from './useForwardedSheetRef';

type Props<Item extends ChoiceItem> = BottomSheetProps & {
  items: Item[];
  /**
   * Only its `value` is compared, using `===`. A different object with the same primitive value
   * still marks the item as selected, whereas equal object values would have to be the same
   * instance.
   */
  selectedItem?: ChoiceItem | null;
  /** Also called if the user presses the selected item again. */
  setSelected: (item: Item) => void;
};

/** Lets the user select one sort order, then closes. */
export function SortBottomSheet<Item extends ChoiceItem>({
  ref,
  items,
  selectedItem,
  setSelected: onSelectItem,
  ...props
}: Props<Item>) {
  const { t } = useLanguage(Namespace.SharedComponents, { keyPrefix: 'COMPONENTS.SORT_BOTTOM_SHEET' });
  // Used to close the sheet after a choice, and connected to the parent's ref, through which the
  // parent can open it.
  const sheet = useForwardedSheetRef(ref);
  return (
    <BottomSheet {...props} ref={sheet} closeable header={<SheetTitle size={16}>{t('SORT')}</SheetTitle>}>
      <View role="radiogroup" aria-label={t('SORT')} style={styles.items}>
        {items.map((item, index) => (
          <Fragment key={String(item.value)}>
            {index > 0 && <Divider />}
            <RadioButton
              item={item}
              selected={item.value === selectedItem?.value}
              style={styles.item}
              onSelect={() => {
                onSelectItem(item);
                sheet.current?.dismiss();
              }}
            />
          </Fragment>
        ))}
      </View>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  items: { width: '100%', paddingHorizontal: PAGE.PADDING.HORIZONTAL },
  item: { marginHorizontal: 0, paddingVertical: 20, paddingRight: 0, borderWidth: 0 },
});
