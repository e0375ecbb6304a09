import { MAX_CONTAINER_WIDTH } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Modal } from '@mirvela/ui/src/overlay/Modal';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Picker } from '@mirvela/ui/src/wheels/Picker';
import type { WheelItem } from '@mirvela/ui/src/wheels/rows';
import { useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions } from 'react-native';
import { FIELDS, type SelectedRow } from './cycleInfo';

type Report = (item: WheelItem<number>) => void;
type Props = {
  selectedRow?: SelectedRow;
  /** Receives each number that the wheel reports, the first one too. */
  onPickerChange: Report;
  visible: boolean;
  /** She keeps the number. */
  close: () => void;
  /** She gives up. */
  onDismiss: () => void;
};

/** Asks for a number on a wheel. */
export function PickerModal({ selectedRow, onPickerChange, visible, close, onDismiss }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.MODALS.PICKER' });
  const deviceWidth = Math.min(MAX_CONTAINER_WIDTH, useWindowDimensions().width);
  // Each opening has a wheel of its own: the last one may not have gone yet.
  const [opening, setOpening] = useState({ visible, count: 0 });
  if (opening.visible !== visible) setOpening({ visible, count: opening.count + 1 });

  // Once she has saved a number, a tap beside the dialog saves too, until she cancels.
  const saves = useRef(false);
  const save = () => {
    saves.current = true;
    close();
  };
  const cancel = () => {
    saves.current = false;
    onDismiss();
  };
  const leave = () => (saves.current ? save() : cancel());

  const field = selectedRow && FIELDS[selectedRow.index];
  const name = field ? t(field.title) : '';
  const title = t('ENTER_INFO', { data: name });
  return (
    <Modal
      visible={visible}
      deviceWidth={deviceWidth}
      aria-label={title}
      onDismiss={leave}
      onBackButtonPress={leave}
      footer={
        <>
          <Button type="text" size="large" label={t('CANCEL')} onPress={cancel} />
          <Button type="text" size="large" label={t('SAVE')} onPress={save} />
        </>
      }
    >
      <Text style={styles.title}>{title}</Text>
      {selectedRow && <Wheel key={opening.count} name={name} row={selectedRow} onChange={onPickerChange} />}
    </Modal>
  );
}

function Wheel({ name, row, onChange }: { name: string; row: SelectedRow; onChange: Report }) {
  const { tokens } = useTheme();
  const { min, max, init } = row;
  const [item, setItem] = useState({ label: String(init), value: init });
  return (
    <Picker
      aria-label={name}
      minValue={min}
      maxValue={max}
      initialValue={init}
      selectedItem={item}
      backgroundColor={tokens.BACKGROUND.ELEVATED}
      containerStyle={styles.wheel}
      onChange={(next) => {
        setItem(next);
        onChange(next);
      }}
    />
  );
}

const styles = StyleSheet.create({
  title: { padding: 16, textAlign: 'center' },
  wheel: { width: '100%' },
});
