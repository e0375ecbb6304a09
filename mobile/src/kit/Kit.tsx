/*
 * Renders the part that the URL names, or a list of all parts if the name is missing or unknown.
 * The choice is made once, while the module loads, and the component below only wraps the result
 * in error handling, gestures, safe areas and a Suspense boundary.
 */
import { ErrorBoundary } from '@mirvela/ui/src/error-boundary/ErrorBoundary';
import { type ComponentType, lazy, Suspense } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { useAnalyticsReady } from '../shell/useAnalyticsReady';
import { parts } from './parts';

const partName = window.location.pathname.split('/')[2] ?? '';
const loadPart = parts[partName];
/**
 * `PartList` can be used before its declaration because function declarations are hoisted. It
 * reads `styles` only when it renders, after the whole module has run.
 */
const Part: ComponentType = loadPart ? lazy(loadPart) : PartList;

function PartList() {
  return (
    <ScrollView contentContainerStyle={styles.partList}>
      {Object.keys(parts).map((name) => (
        <Text
          key={name}
          role="link"
          style={styles.link}
          onPress={() => window.location.assign(`/kit/${name}`)}
        >
          {name}
        </Text>
      ))}
    </ScrollView>
  );
}

/**
 * Shows components outside the app's screens, for developers and for browser tests. The URL /kit/<part> selects one.
 * Production builds don't contain this page.
 */
export default function Kit() {
  // Nothing is rendered until the hook returns true, so a lazy part doesn't start loading before
  // that.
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
  partList: { padding: 16, gap: 12 },
  link: { fontSize: 18 },
});
