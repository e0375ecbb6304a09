import { type ReactNode, useContext } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

const viewerCoversSystemBars = Platform.OS === 'ios';

/**
 * Contains the texts and buttons of a story. On iPhones, the viewer also covers the area of the status bar, so the
 * content needs an inset there.
 */
export function StoryOverlay({ children }: { children: ReactNode }) {
  const insets = useContext(SafeAreaInsetsContext);
  return (
    <View style={[styles.controls, viewerCoversSystemBars && { top: insets?.top, bottom: insets?.bottom }]}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ controls: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' } });
