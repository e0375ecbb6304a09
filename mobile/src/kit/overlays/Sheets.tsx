import { Button } from '@mirvela/ui/src/basics/Button';
import type { BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { ConfirmBottomSheet } from '@mirvela/ui/src/sheets/ConfirmBottomSheet';
import { OptionsBottomSheet } from '@mirvela/ui/src/sheets/OptionsBottomSheet';
import { SortFilterBar } from '@mirvela/ui/src/sheets/SortFilterBar';
import { Text } from '@mirvela/ui/src/theme/Text';
import { Toast } from '@mirvela/ui/src/toast/Toast';
import { useRef, useState } from 'react';
import { Row, Section } from '../basics/Section';

const SORT_ORDERS = [
  { label: 'جدیدترین‌ها', value: 'new' },
  { label: 'قدیمی‌ترین‌ها', value: 'old' },
];

const FILTERS = [
  { label: 'نظر خریداران', value: 'buyers' },
  { label: 'دارای عکس', value: 'pictures' },
  { label: 'دارای پاسخ', value: 'answers' },
];

export function Sheets() {
  const options = useRef<BottomSheetHandle>(null);
  const [order, setOrder] = useState(SORT_ORDERS[0]);
  const [filters, setFilters] = useState(FILTERS.slice(0, 1));
  return (
    <Section title="Sheets">
      <Row>
        <DeletePhoneButton />
        <Button label="گزینه‌ها" onPress={() => options.current?.present()} />
      </Row>
      <OptionsBottomSheet
        ref={options}
        title="سایر گزینه‌ها"
        options={[
          { icon: 'Edit', text: 'ویرایش', onPress: () => options.current?.dismiss() },
          { icon: 'Delete', text: 'حذف', danger: true, onPress: () => options.current?.dismiss() },
        ]}
      />
      <SortFilterBar
        prepend={<Text>نظرات</Text>}
        isFilterable
        isSortable
        filter={filters}
        setFilter={setFilters}
        sort={order}
        setSort={setOrder}
        filterItems={FILTERS}
        sortItems={SORT_ORDERS}
        style={{ paddingHorizontal: 0 }}
      />
    </Section>
  );
}

/** Opens a confirmation sheet. Confirming it shows a toast, so that tests can check that toasts are above sheets. */
export function DeletePhoneButton() {
  const sheet = useRef<BottomSheetHandle>(null);
  return (
    <>
      <Button label="حذف شماره" onPress={() => sheet.current?.present()} />
      <ConfirmBottomSheet
        ref={sheet}
        title="حذف شماره موبایل"
        description="آیا از حذف شماره موبایل خود اطمینان دارید؟"
        confirm={{ action: () => Toast.show({ text: 'حذف شماره موبایل ممکن نیست.' }) }}
      />
    </>
  );
}
