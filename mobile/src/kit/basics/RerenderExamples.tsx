import { AnimatedText } from '@mirvela/ui/src/basics/AnimatedText';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Remounter, type RemounterHandle } from '@mirvela/ui/src/basics/Remounter';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useLayoutEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSharedValue } from 'react-native-reanimated';
import { Row, Section } from './Section';

const SECOND = 1000;
const VALUES = 60;

/** What changes without a re-render around it, and what re-renders on request. */
export function RerenderExamples() {
  return (
    <Section title="Updates">
      <Counter />
      <Lists />
    </Section>
  );
}

function Counter() {
  const text = useSharedValue('0');
  const drawings = useRef<View>(null);
  // Written past React, which would draw for it.
  useLayoutEffect(() => {
    const element = drawings.current as unknown as HTMLElement;
    element.title = String(Number(element.title) + 1);
  });
  const run = () => {
    for (let value = 1; value <= VALUES; value++)
      setTimeout(() => text.set(String(value)), (value * SECOND) / VALUES);
  };
  return (
    <Row>
      <AnimatedText testID="animated" text={text} style={styles.value} />
      <Button label="بشمار" onPress={run} />
      <View ref={drawings} testID="drawings" />
    </Row>
  );
}

function Lists() {
  const list = useRef<RemounterHandle>(null);
  return (
    <>
      <Remounter ref={list}>
        <List />
      </Remounter>
      <Row>
        <Button label="از نو" onPress={() => list.current?.remount()} />
      </Row>
    </>
  );
}

function List() {
  const [chosen, setChosen] = useState('هیچ‌کدام');
  return (
    <View>
      <Text testID="chosen">{chosen}</Text>
      <ScrollView testID="list" style={styles.list}>
        {Array.from({ length: 30 }, (_, index) => `ردیف ${index + 1}`).map((row) => (
          <Text key={row} role="button" style={styles.item} onPress={() => setChosen(row)}>
            {row}
          </Text>
        ))}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  value: { minWidth: 40, fontSize: 24 },
  list: { height: 120 },
  item: { paddingVertical: 8 },
});
