import { useState } from 'react';
import { View, type ViewProps } from 'react-native';
import { useBar } from './layers';

/** Holds what she presses at the lower edge of a screen, sheet or modal: messages stand above it. */
export function Bar(props: Omit<ViewProps, 'onLayout'>) {
  const [height, setHeight] = useState(0);
  useBar(height);
  return <View {...props} onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)} />;
}
