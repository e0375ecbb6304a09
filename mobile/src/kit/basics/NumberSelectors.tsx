/*
 * Demonstrates the number selector with delayed answers. Pressing the stepper starts a simulated
 * request, and only its answer may alter the displayed count. The card around it counts its own
 * presses, which shows whether a press on the stepper also reaches the card. Further selectors
 * with constant values show the limit, loading, disabled and unchangeable appearances.
 */
import { Card } from '@mirvela/ui/src/basics/Card';
import { NumberSelector } from '@mirvela/ui/src/choice/NumberSelector';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Row, Section } from './Section';

/**
 * In milliseconds. A test has to wait at least this long before it checks the count.
 */
const ANSWER = 500;

/** A basket whose server refuses the first step up and accepts the next. */
export function NumberSelectors() {
  const [count, setCount] = useState(2);
  // Counts requests, not successes, so the refused one moves it on as well and the next is
  // accepted.
  const [asked, setAsked] = useState(0);
  const [loading, setLoading] = useState(false);
  const [opened, setOpened] = useState(0);
  // Only counts the requests for removal; the count in the basket stays as it is.
  const [removed, setRemoved] = useState(0);

  // `asked` and `count` are fixed at the press, and the setters do not change them inside the
  // timer. Starting from 2, a first step of 1 finds `asked` at 0 and leaves 2; repeating it finds
  // 1 and stores 3.
  const change = (step: number) => {
    setLoading(true);
    setAsked(asked + 1);
    setTimeout(() => {
      if (asked > 0) setCount(count + step);
      setLoading(false);
    }, ANSWER);
  };

  return (
    <Section title="NumberSelector">
      <Card onPress={() => setOpened(opened + 1)} style={styles.card}>
        <Text>پد بهداشتی بالدار، بسته ۱۰ عددی</Text>
        <View testID="basket" style={styles.stepper}>
          <NumberSelector
            removable
            value={count}
            loading={loading}
            max={4}
            onChange={change}
            onRemove={() => setRemoved(removed + 1)}
          />
        </View>
      </Card>
      <Row>
        <Text>
          بازشده: <Text testID="opened">{opened}</Text>
        </Text>
        <Text>
          حذف‌شده: <Text testID="removed">{removed}</Text>
        </Text>
      </Row>
      <Row>
        <NumberSelector size="large" value={3} max={3} style={styles.large} />
        <NumberSelector size="large" value={3} loading style={styles.large} />
        <NumberSelector value={2} disabled style={styles.stepper} />
        <NumberSelector value={2} canChange={false} style={styles.stepper} />
      </Row>
    </Section>
  );
}

const styles = StyleSheet.create({
  card: { alignItems: 'flex-end', gap: 12, padding: 16 },
  stepper: { width: 90 },
  large: { width: 144 },
});
