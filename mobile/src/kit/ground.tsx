import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

/** Asks the gateway whether it lives and shows the clock of this device. */
export default function Ground() {
  const [answer, setAnswer] = useState('');
  useEffect(() => {
    fetch('/api/v1/health/').then((response) => setAnswer(String(response.status)));
  }, []);
  return (
    <View style={styles.page}>
      <Text testID="answer">{answer}</Text>
      <Text testID="clock">{new globalThis.Date().toISOString()}</Text>
    </View>
  );
}

const styles = StyleSheet.create({ page: { padding: 16, gap: 12 } });
