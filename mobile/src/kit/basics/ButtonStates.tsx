import { Button, type ButtonProps } from '@mirvela/ui/src/basics/Button';
import { Card } from '@mirvela/ui/src/basics/Card';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Section } from './Section';

/**
 * `onPressInDisabled`: the button looks disabled, but reacts to presses.
 * `disabledWithoutStyle`: the button looks enabled, but ignores presses.
 */
const STATES: Record<string, ButtonProps> = {
  plain: {},
  disabled: { disabled: true },
  loading: { loading: true },
  disabledWithoutStyle: { disabledWithoutStyle: true },
  onPressInDisabled: { onPressInDisabled: true },
  'onPressInDisabled disabled': { onPressInDisabled: true, disabled: true },
  'onPressInDisabled loading': { onPressInDisabled: true, loading: true },
  'onPressInDisabled disabledWithoutStyle': { onPressInDisabled: true, disabledWithoutStyle: true },
};

/** Shows a press counter beside each button, so that tests can check in which states a button reacts. */
export function ButtonStates() {
  return (
    <Section title="Button states">
      {Object.entries(STATES).map(([state, props]) => (
        <CountingButton key={state} state={state} {...props} />
      ))}
      <ButtonInCard />
    </Section>
  );
}

/** A button with `disabledWithoutStyle` looks enabled but ignores presses. The card around it must receive them. */
function ButtonInCard() {
  const [pressCount, setPressCount] = useState(0);
  return (
    <Card style={styles.card} onPress={() => setPressCount(pressCount + 1)}>
      <Button testID="let through" label="مشاهده" disabledWithoutStyle />
      <Text testID="let through presses">{pressCount}</Text>
    </Card>
  );
}

function CountingButton({ state, ...props }: ButtonProps & { state: string }) {
  const [pressCount, setPressCount] = useState(0);
  return (
    <View style={styles.row}>
      <Button
        {...props}
        testID={state}
        label="ثبت"
        onPress={() => setPressCount((previousCount) => previousCount + 1)}
      />
      <Text testID={`${state} presses`}>{pressCount}</Text>
      <Text style={styles.state}>{state}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row-reverse', gap: 12, padding: 12 },
  row: { flexDirection: 'row-reverse', alignItems: 'center', gap: 12 },
  state: { flex: 1, fontSize: 12, textAlign: 'left', writingDirection: 'ltr' },
});
