import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

/** Shows the status of a health check of the server, and the time of this device. */
export default function HealthCheck() {
  const [status, setStatus] = useState('');
  useEffect(() => {
    fetch('/api/v1/health/').then((response) => setStatus(String(response.status)));
  }, []);
  return (
    <View style={styles.page}>
      <Text testID="answer">{status}</Text>
      <Text testID="clock">{new globalThis.Date().toISOString()}</Text>
    </View>
  );
}

const styles = StyleSheet.create({ page: { padding: 16, gap: 12 } });
