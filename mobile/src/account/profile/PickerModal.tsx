import { MAX_CONTAINER_WIDTH } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Modal } from '@mirvela/ui/src/overlay/Modal';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Picker } from '@mirvela/ui/src/wheels/Picker';
import type { WheelItem } from '@mirvela/ui/src/wheels/wheelItems';
import { useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions } from 'react-native';
import { CYCLE_FIELDS, type NumberPickerSettings } from './cycleInfo';

type PickerChangeHandler = (wheelItem: WheelItem<number>) => void;
type Props = {
  selectedRow?: NumberPickerSettings;
  /** Called with each number that the wheel selects, also with the first one when the modal opens. */
  onPickerChange: PickerChangeHandler;
  visible: boolean;
  /** Called when the user saves the number. The caller must then hide the modal. */
  close: () => void;
  /** Called when the user cancels. The caller must then hide the modal. */
  onDismiss: () => void;
};

export function PickerModal({
  selectedRow,
  onPickerChange,
  visible,
  close: onSave,
  onDismiss: onCancel,
}: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.MODALS.PICKER' });
  const maxModalWidth = Math.min(MAX_CONTAINER_WIDTH, useWindowDimensions().width);
  // `visibilityChangeCount` is the wheel's `key`, so each opening of the modal creates a new wheel. Without it, the
  // old wheel could still be there from the closing animation, and would show the previous number.
  const [wheelState, setWheelState] = useState({ visible, visibilityChangeCount: 0 });
  if (wheelState.visible !== visible)
    setWheelState({ visible, visibilityChangeCount: wheelState.visibilityChangeCount + 1 });

  // A tap outside the modal repeats the last choice: it saves if the user has saved before, and cancels otherwise.
  const hasSavedLastTime = useRef(false);
  const save = () => {
    hasSavedLastTime.current = true;
    onSave();
  };
  const cancel = () => {
    hasSavedLastTime.current = false;
    onCancel();
  };
  const handleDismiss = () => (hasSavedLastTime.current ? save() : cancel());

  const field = selectedRow && CYCLE_FIELDS[selectedRow.index];
  const fieldName = field ? t(field.titleKey) : '';
  const title = t('ENTER_INFO', { data: fieldName });
  return (
    <Modal
      visible={visible}
      deviceWidth={maxModalWidth}
      aria-label={title}
      onDismiss={handleDismiss}
      onBackButtonPress={handleDismiss}
      footer={
        <>
          <Button type="text" size="large" label={t('CANCEL')} onPress={cancel} />
          <Button type="text" size="large" label={t('SAVE')} onPress={save} />
        </>
      }
    >
      <Text style={styles.title}>{title}</Text>
      {selectedRow && (
        <NumberWheel
          key={wheelState.visibilityChangeCount}
          name={fieldName}
          row={selectedRow}
          onChange={onPickerChange}
        />
      )}
    </Modal>
  );
}

function NumberWheel({
  name,
  row,
  onChange,
}: {
  name: string;
  row: NumberPickerSettings;
  onChange: PickerChangeHandler;
}) {
  const { tokens } = useTheme();
  const { min, max } = row;
  const initialValue = Number(row.init);
  const [selectedItem, setSelectedItem] = useState({ label: String(initialValue), value: initialValue });
  return (
    <Picker
      aria-label={name}
      minValue={min}
      maxValue={max}
      initialValue={initialValue}
      selectedItem={selectedItem}
      backgroundColor={tokens.BACKGROUND.ELEVATED}
      containerStyle={styles.wheel}
      onChange={(newItem) => {
        setSelectedItem(newItem);
        onChange(newItem);
      }}
    />
  );
}

const styles = StyleSheet.create({
  title: { padding: 16, textAlign: 'center' },
  wheel: { width: '100%' },
});
