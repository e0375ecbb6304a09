import { ErrorBoundary } from '@mirvela/ui/src/error-boundary/ErrorBoundary';
import { type ComponentType, lazy, Suspense } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { useAnalyticsReady } from '../shell/useAnalyticsReady';
import { parts } from './parts';

const name = window.location.pathname.split('/')[2] ?? '';
const load = parts[name];
const Part: ComponentType = load ? lazy(load) : Contents;

function Contents() {
  return (
    <ScrollView contentContainerStyle={styles.contents}>
      {Object.keys(parts).map((part) => (
        <Text
          key={part}
          role="link"
          style={styles.link}
          onPress={() => window.location.assign(`/kit/${part}`)}
        >
          {part}
        </Text>
      ))}
    </ScrollView>
  );
}

/** Shows what no screen shows, to people and to journeys. Not in production builds. */
export default function Kit() {
  if (!useAnalyticsReady()) return null;
  return (
    <ErrorBoundary>
      <GestureHandlerRootView>
        <SafeAreaProvider>
          <View style={styles.page}>
            <Suspense fallback={null}>
              <Part />
            </Suspense>
          </View>
        </SafeAreaProvider>
      </GestureHandlerRootView>
    </ErrorBoundary>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  contents: { padding: 16, gap: 12 },
  link: { fontSize: 18 },
});
