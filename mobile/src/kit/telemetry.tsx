import { FetchApi } from '@mirvela/data/src/client/FetchApi';
import { Analytics, AnalyticsEvents, captureSentryException } from '@mirvela/telemetry';
import { Text } from '@mirvela/ui/src/theme/Text';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { SessionProvider } from './SessionProvider';

const EVENT_PROPERTIES = { count: 3, project: 'x' };

function ActionButton({ name, onPress }: { name: string; onPress: () => void }) {
  const { tokens } = useTheme();
  return (
    <Pressable role="button" onPress={onPress} style={[styles.action, { borderColor: tokens.DIVIDER }]}>
      <Text>{name}</Text>
    </Pressable>
  );
}

function CrashingComponent(): never {
  throw new Error('This part is broken');
}

function Page() {
  const [isCrashing, setIsCrashing] = useState(false);
  const [pressCount, setPressCount] = useState(0);
  const [result, setResult] = useState('');
  const sendCode = () =>
    FetchApi.instance
      .post('v1/kit/code/?step=2', { otpCode: '4821' })
      .then(() => setResult('taken'))
      .catch(({ message }) => setResult(message));
  return (
    <View style={styles.page}>
      <ActionButton name={`Pressed ${pressCount} times`} onPress={() => setPressCount(pressCount + 1)} />
      <ActionButton name="Send a code" onPress={sendCode} />
      <Text testID="answer">{result}</Text>
      <ActionButton name="Report an error" onPress={() => captureSentryException(new Error('Reported'))} />
      <ActionButton
        name="Log an event"
        onPress={() => Analytics.logEvent(AnalyticsEvents.ECommerceTabClick, EVENT_PROPERTIES)}
      />
      <ActionButton
        name="Log to our own pipeline"
        onPress={() => Analytics.logEvent(AnalyticsEvents.ECommerceTabClick, EVENT_PROPERTIES, ['pulsora'])}
      />
      <ActionButton name="Break the page" onPress={() => setIsCrashing(true)} />
      {isCrashing && <CrashingComponent />}
    </View>
  );
}

/**
 * Demo page with buttons that send error reports and analytics events. The test server records these, so that tests can
 * check them.
 */
export default function TelemetryDemo() {
  return (
    <ThemeProvider>
      <SessionProvider>
        <Page />
      </SessionProvider>
    </ThemeProvider>
  );
}

const styles = StyleSheet.create({
  page: { padding: 16, gap: 12 },
  action: { borderWidth: 1, borderRadius: 8, padding: 12 },
});
