/*
 * Shows a wheel with a fixed list of rows and three number pickers with different ranges. The
 * selection is held in state here: a change is logged first and then handed back as the selected
 * item.
 */
import { Button } from '@mirvela/ui/src/basics/Button';
import { Picker } from '@mirvela/ui/src/wheels/Picker';
import { WheelPicker } from '@mirvela/ui/src/wheels/WheelPicker';
import { type ComponentProps, useState } from 'react';
import { Section } from '../basics/Section';
import { useCallLog } from './useCallLog';

/**
 * Ten rows with values 0 to 9. They are created once, so the initial selection is the very object
 * in the list and not a copy.
 */
const ROWS = Array.from({ length: 10 }, (_, row) => ({ label: `ردیف ${row}`, value: row }));

export function WheelPickers() {
  const { createLoggingCallback, calls } = useCallLog();
  const [selected, setSelected] = useState(ROWS[0]);
  return (
    <>
      <Section title="WheelPicker">
        <WheelPicker
          aria-label="ردیف"
          dataItems={ROWS}
          selectedItem={selected}
          onChange={(item, index) => {
            createLoggingCallback('onChange')(item, index);
            setSelected(item);
          }}
        />
        {calls}
      </Section>
      <Numbers title="Picker 1 to 12" minValue={1} maxValue={12} initialValue={5} labelSuffix="روز" />
      <Numbers title="Picker -5 to 5" minValue={-5} maxValue={5} initialValue={0} padding={3} />
      <Numbers title="Picker years" minValue={1300} maxValue={1404} initialValue={1375} padding={3} />
    </>
  );
}

/**
 * Taken from the props of `Picker`, so a change of their types there shows up here.
 */
type Range = Pick<
  ComponentProps<typeof Picker>,
  'minValue' | 'maxValue' | 'initialValue' | 'padding' | 'labelSuffix'
>;

/**
 * `initialValue` is taken out of the props because the picker gets the local state instead; the
 * remaining range props pass through unchanged.
 */
function Numbers({ title, initialValue, ...range }: Range & { title: string }) {
  const { createLoggingCallback, calls } = useCallLog();
  // The prop counts at mount only. The button then raises this copy, say from 5 to 6, to show how
  // a mounted picker reacts to a new initial value.
  const [initial, setInitial] = useState(initialValue);
  // Undefined until the first change, so at first the picker has just its initial value to go by.
  const [selected, setSelected] = useState<ComponentProps<typeof Picker>['selectedItem']>();
  return (
    <Section title={title}>
      <Picker
        {...range}
        aria-label={title}
        initialValue={initial}
        selectedItem={selected}
        containerStyle={{ alignSelf: 'center' }}
        onChange={(...chosen) => {
          // All arguments are logged, but the first one is what becomes the selection.
          createLoggingCallback('onChange')(...chosen);
          setSelected(chosen[0]);
        }}
      />
      <Button type="text" label="یکی بیشتر" onPress={() => setInitial(initial + 1)} />
      {calls}
    </Section>
  );
}
