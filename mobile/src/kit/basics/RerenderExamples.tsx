/*
 * Contrasts two ways of updating the screen. The counter writes to a shared value, and a render
 * count kept in the DOM shows whether React rendered meanwhile. The list keeps its selection in
 * its own state, which a remount through the ref throws away together with the scroll position.
 */
import { AnimatedText } from '@mirvela/ui/src/basics/AnimatedText';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Remounter, type RemounterHandle } from '@mirvela/ui/src/basics/Remounter';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useLayoutEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSharedValue } from 'react-native-reanimated';
import { Row, Section } from './Section';

const COUNTING_DURATION_MS = 1000;
const LAST_NUMBER = 60;

/** Shows `AnimatedText`, which changes without a render, and `Remounter`, which mounts its content again on request. */
export function RerenderExamples() {
  return (
    <Section title="Updates">
      <AnimatedCounter />
      <RemountableList />
    </Section>
  );
}

function AnimatedCounter() {
  // A shared value rather than state: setting it updates the animated text but does not render
  // `AnimatedCounter`.
  const text = useSharedValue('0');
  const renderCounter = useRef<View>(null);
  // Count the renders in the DOM. React state would cause further renders.
  useLayoutEffect(() => {
    // The cast holds only on the web, where the ref of a `View` is a DOM element. The effect has
    // no dependency list, so it runs after each render. An empty title converts to 0, so the first
    // render leaves "1".
    const element = renderCounter.current as unknown as HTMLElement;
    element.title = String(Number(element.title) + 1);
  });
  // Schedules all steps at once, spread evenly over the duration: number 1 after about 17 ms, 30
  // after 500 ms and 60 after 1000 ms.
  const startCounting = () => {
    for (let number = 1; number <= LAST_NUMBER; number++)
      setTimeout(() => text.set(String(number)), (number * COUNTING_DURATION_MS) / LAST_NUMBER);
  };
  return (
    <Row>
      <AnimatedText testID="animated" text={text} style={styles.value} />
      <Button label="بشمار" onPress={startCounting} />
      <View ref={renderCounter} testID="drawings" />
    </Row>
  );
}

function RemountableList() {
  const remounter = useRef<RemounterHandle>(null);
  return (
    <>
      <Remounter ref={remounter}>
        <List />
      </Remounter>
      <Row>
        <Button label="از نو" onPress={() => remounter.current?.remount()} />
      </Row>
    </>
  );
}

/**
 * The selection must stay inside this component. Moved up to `RemountableList`, it would survive
 * the remount and the demo would show no reset.
 */
function List() {
  const [selectedRow, setSelectedRow] = useState('هیچ‌کدام');
  return (
    <View>
      <Text testID="chosen">{selectedRow}</Text>
      <ScrollView testID="list" style={styles.list}>
        {Array.from({ length: 30 }, (_, index) => `ردیف ${index + 1}`).map((row) => (
          <Text key={row} role="button" style={styles.item} onPress={() => setSelectedRow(row)}>
            {row}
          </Text>
        ))}
      </ScrollView>
    </View>
  );
}

/**
 * The list is only 120 high, so its 30 rows overflow and there is a scroll position to lose.
 */
const styles = StyleSheet.create({
  value: { minWidth: 40, fontSize: 24 },
  list: { height: 120 },
  item: { paddingVertical: 8 },
});
