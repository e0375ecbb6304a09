/*
 * Shows a quantity stepper inside a pressable card, with a timer in place of the server. A change
 * switches on the loading state, and the timer later applies or drops the change and ends the
 * loading. Counters below the card show how often the card was pressed and removal was requested.
 * The last row holds steppers with fixed values for the limit, loading, disabled and unchangeable
 * states.
 */
import { Card } from '@mirvela/ui/src/basics/Card';
import { NumberSelector } from '@mirvela/ui/src/choice/NumberSelector';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Row, Section } from './Section';

const RESPONSE_DELAY_MS = 500;

/** Simulates a basket whose server rejects the first change of the quantity and accepts all later ones. */
export function BasketQuantityDemo() {
  const [quantity, setQuantity] = useState(2);
  const [requestCount, setRequestCount] = useState(0);
  const [isLoading, setIsLoading] = useState(false);
  const [cardPressCount, setCardPressCount] = useState(0);
  const [removalCount, setRemovalCount] = useState(0);

  // The timer callback sees the values of the render in which the change was made. On the first
  // change `requestCount` is therefore still 0 and the quantity stays 2; on the second it is 1,
  // and a difference of 1 gives 3.
  const changeQuantity = (difference: number) => {
    setIsLoading(true);
    setRequestCount(requestCount + 1);
    setTimeout(() => {
      if (requestCount > 0) setQuantity(quantity + difference);
      // Runs after a rejected change too, otherwise the stepper would stay in its loading state.
      setIsLoading(false);
    }, RESPONSE_DELAY_MS);
  };

  return (
    <Section title="NumberSelector">
      <Card onPress={() => setCardPressCount(cardPressCount + 1)} style={styles.card}>
        <Text>پد بهداشتی بالدار، بسته ۱۰ عددی</Text>
        <View testID="basket" style={styles.stepper}>
          <NumberSelector
            removable
            value={quantity}
            loading={isLoading}
            max={4}
            onChange={changeQuantity}
            onRemove={() => setRemovalCount(removalCount + 1)}
          />
        </View>
      </Card>
      <Row>
        <Text>
          بازشده: <Text testID="opened">{cardPressCount}</Text>
        </Text>
        <Text>
          حذف‌شده: <Text testID="removed">{removalCount}</Text>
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
