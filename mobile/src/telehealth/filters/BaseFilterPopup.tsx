/*
 * Edits one choice filter in a bottom sheet. The shared context says which filter's sheet is open,
 * and an effect passes that on to the sheet. Choices go into a local draft first. The footer
 * buttons write either the draft or `null` to the shared selection and then close the sheet.
 */
import { FilterTypes } from '@mirvela/data/src/telehealth/enums';
import type { FilterDescriptor } from '@mirvela/data/src/telehealth/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Button } from '@mirvela/ui/src/basics/Button';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { BottomSheet, type BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { SheetTitle } from '@mirvela/ui/src/sheets/SheetTitle';
import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { ChoiceFilter, MultipleChoiceFilter } from './filterInputs';
import { usePlpFilterSortContext } from './SortFilterContext';
import { getUpdatedFilters } from './selection';
import { useDraftValue } from './useDraftValue';

type Props = { filterKey: string; filter: FilterDescriptor; showTitle?: boolean };

/**
 * Filter types that can be edited in a sheet. The map is partial, so a lookup of another type
 * gives `undefined`, which the component uses to render nothing.
 */
const FILTER_INPUTS: Partial<Record<FilterTypes, typeof MultipleChoiceFilter>> = {
  [FilterTypes.ChoiceFilter]: ChoiceFilter,
  [FilterTypes.MultipleChoiceFilter]: MultipleChoiceFilter,
};

/**
 * Reads the same map as the component, so a new entry there is enough to make a filter type count
 * as having a sheet.
 */
export const hasFilterSheet = ({ type }: FilterDescriptor) => type in FILTER_INPUTS;

/**
 * A bottom sheet with the choices of one filter. The list of doctors only changes when the user presses the apply
 * button.
 */
export function BaseFilterPopup({ filterKey, filter, showTitle = true }: Props) {
  const { t } = useLanguage(Namespace.SharedComponents, {
    keyPrefix: 'COMPONENTS.PLP_FILTER_SORT.BOTTOM_SHEET_BUTTONS',
  });
  const {
    selectedFilters,
    setSelectedFilters,
    activeFilterKey: openFilterKey,
    setActiveFilterKey: setOpenFilterKey,
  } = usePlpFilterSortContext();
  const FilterInput = FILTER_INPUTS[filter.type];
  const isOpen = openFilterKey === filterKey && FilterInput !== undefined;
  const [unappliedValue, setUnappliedValue] = useDraftValue(selectedFilters[filterKey], isOpen);
  const sheetRef = useRef<BottomSheetHandle>(null);
  // The sheet is opened and closed through its handle, not through a prop. After applying, the
  // open key becomes `null`, this effect dismisses the sheet, and `onDismiss` calls `close` again,
  // which then changes nothing.
  useEffect(() => {
    if (isOpen) sheetRef.current?.present();
    else sheetRef.current?.dismiss();
  }, [isOpen]);

  // The sheet also calls this after its closing animation. If another filter's sheet is already open, don't close it.
  const close = () => setOpenFilterKey((openKey) => (openKey === filterKey ? null : openKey));
  // `null` stands for removing the filter. The updater function works on the latest selection, so
  // changes to other filters are kept.
  function applyAndClose(value: unknown) {
    setSelectedFilters((selection) => getUpdatedFilters(selection, filterKey, value));
    close();
  }

  // This return must stay below the hooks, because React needs the same hooks in the same order on
  // each render.
  if (!FilterInput) return null;
  return (
    <BottomSheet
      ref={sheetRef}
      closeable
      header={<SheetTitle size={16}>{filter.label}</SheetTitle>}
      onDismiss={close}
      footer={
        <View style={styles.footer}>
          <Button
            size="large"
            label={t('APPLY')}
            style={styles.button}
            onPress={() => applyAndClose(unappliedValue)}
          />
          <Button
            type="text"
            size="large"
            label={t('REMOVE')}
            style={styles.button}
            onPress={() => applyAndClose(null)}
          />
        </View>
      }
    >
      <View style={styles.content}>
        <FilterInput
          filter={filter}
          value={unappliedValue}
          onChange={setUnappliedValue}
          showTitle={showTitle}
        />
      </View>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  content: { width: '100%', paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingVertical: 8 },
  footer: {
    flexDirection: 'row-reverse',
    gap: 8,
    paddingHorizontal: PAGE.PADDING.HORIZONTAL,
    paddingVertical: PAGE.PADDING.VERTICAL,
  },
  button: { flex: 1 },
});
