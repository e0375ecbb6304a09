/*
 * Keeps a draft of the selected filters while the user ticks checkboxes, and passes it to `submit`
 * only when the footer button is pressed. The parent owns the submitted filters. The draft starts
 * as a copy of that selection, returns to it when the sheet is dismissed, and is replaced when the
 * parent passes a selection with different contents.
 */
import { Namespace, useLanguage } from '@mirvela/i18n';
import isEqual from 'fast-deep-equal';
import { Fragment, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '../basics/Button';
import { Divider } from '../basics/Divider';
import { PAGE } from '../basics/page';
import { CheckBox } from '../choice/CheckBox';
import { type ChoiceItem, hasItem, toggleItem } from '../choice/choiceItems';
import { BottomSheet, type BottomSheetProps } from '../overlay/BottomSheet';
import { SheetTitle } from './SheetTitle';
import { useForwardedSheetRef } from './useForwardedSheetRef';

/**
 * `onDismiss` is left out because the component uses it to reset the draft. A handler from the
 * caller would be overridden.
 */
type Props<Item extends ChoiceItem> = Omit<BottomSheetProps, 'onDismiss'> & {
  items: Item[];
  selectedFilters: Item[];
  submit: (filters: Item[]) => void;
};

/** Lets the user select several filters. They only take effect when the user submits them. */
export function FilterBottomSheet<Item extends ChoiceItem>({
  ref,
  items,
  selectedFilters,
  submit,
  ...props
}: Props<Item>) {
  const { t } = useLanguage(Namespace.SharedComponents, { keyPrefix: 'COMPONENTS.FILTER_BOTTOM_SHEET' });
  const sheet = useForwardedSheetRef(ref);
  const [unsubmittedFilters, setUnsubmittedFilters] = useState(selectedFilters);
  // The selection seen in the last render, kept only to notice when the parent passes a different
  // one.
  const [previousFilters, setPreviousFilters] = useState(selectedFilters);
  // Compare the contents, because callers may create an equal array on each render.
  if (!isEqual(previousFilters, selectedFilters)) {
    // Setting state while rendering makes React render again at once, before the children show the
    // old draft. This line must stay with the next one: without it the comparison would fail in
    // each new render, and React would stop with an error about too many renders.
    setPreviousFilters(selectedFilters);
    setUnsubmittedFilters(selectedFilters);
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
            disabled={isEqual(unsubmittedFilters, selectedFilters)}
            onPress={() => {
              submit(unsubmittedFilters);
              // Comes after `submit`, which has already received the draft, so resetting the draft
              // on dismissal can't lose it.
              sheet.current?.dismiss();
            }}
          />
        </View>
      }
      onDismiss={() => setUnsubmittedFilters(selectedFilters)}
    >
      <View role="group" aria-label={t('FILTER')} style={styles.items}>
        {items.map((item, index) => (
          <Fragment key={String(item.value)}>
            {index > 0 && <Divider />}
            <CheckBox
              item={item}
              selected={hasItem(unsubmittedFilters, item)}
              style={styles.item}
              onSelect={() => setUnsubmittedFilters(toggleItem(unsubmittedFilters, item))}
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
