/*
 * Chooses one demo page from the URL when the module loads and renders it inside the providers
 * that components need. Without a known page name, it shows a list of links instead.
 */
import { ErrorBoundary } from '@mirvela/ui/src/error-boundary/ErrorBoundary';
import { type ComponentType, lazy, Suspense } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { useInitializeAnalytics } from '../shell/useInitializeAnalytics';
import { demoPages } from './demoPages';

/**
 * "/kit/buttons" splits into "", "kit" and "buttons", so index 2 is the page name. It is read only
 * once, which is why the links in the list load a new document.
 */
const demoPageName = window.location.pathname.split('/')[2] ?? '';
const loadDemoPage = demoPages[demoPageName];
/**
 * `lazy` must be called outside the render function. Otherwise each render would create a new
 * component type and the page would lose its state.
 */
const SelectedPage: ComponentType = loadDemoPage ? lazy(loadDemoPage) : DemoPageList;

function DemoPageList() {
  return (
    <ScrollView contentContainerStyle={styles.pageList}>
      {Object.keys(demoPages).map((name) => (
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
 * Shows components outside the app's screens, for developers and for browser tests. The URL /kit/<page> selects one.
 * Production builds don't contain this page.
 */
export default function ComponentDemos() {
  if (!useInitializeAnalytics()) return null;
  return (
    <ErrorBoundary>
      <GestureHandlerRootView>
        <SafeAreaProvider>
          <View style={styles.page}>
            <Suspense fallback={null}>
              <SelectedPage />
            </Suspense>
          </View>
        </SafeAreaProvider>
      </GestureHandlerRootView>
    </ErrorBoundary>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  pageList: { padding: 16, gap: 12 },
  link: { fontSize: 18 },
});
