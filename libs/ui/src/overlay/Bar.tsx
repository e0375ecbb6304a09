import { useState } from 'react';
import { View, type ViewProps } from 'react-native';
import { useBar } from './layers';

type Props = Omit<ViewProps, 'onLayout'> & {
  /** For a part of a screen that waits beside it. */
  isInSight?: boolean;
};

/** Holds what she presses at the lower edge of a screen, sheet or modal: messages stand above it. */
export function Bar({ isInSight = true, ...props }: Props) {
  const [height, setHeight] = useState(0);
  useBar(isInSight ? height : 0);
  return <View {...props} onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)} />;
}
