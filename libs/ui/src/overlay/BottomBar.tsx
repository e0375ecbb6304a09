import { useState } from 'react';
import { View, type ViewProps } from 'react-native';
import { useRegisterBar } from './layers';

type Props = Omit<ViewProps, 'onLayout'> & {
  /** For a part of a screen that waits beside it. */
  isVisible?: boolean;
};

/** Holds what she presses at the lower edge of a screen, sheet or modal: messages stand above it. */
export function BottomBar({ isVisible = true, ...props }: Props) {
  const [height, setHeight] = useState(0);
  useRegisterBar(isVisible ? height : 0);
  return <View {...props} onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)} />;
}
