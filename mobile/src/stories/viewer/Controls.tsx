import { type ReactNode, useContext } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

const coversWindow = Platform.OS === 'ios';

/** What can be read and pressed on a story. On iPhones the viewer also lies beneath the system's own bars. */
export function Controls({ children }: { children: ReactNode }) {
  const edges = useContext(SafeAreaInsetsContext);
  return (
    <View style={[styles.controls, coversWindow && { top: edges?.top, bottom: edges?.bottom }]}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ controls: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' } });
