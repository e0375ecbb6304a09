import { useState } from 'react';
import { View, type ViewProps } from 'react-native';
import { useRegisterBottomBar } from './layers';

type Props = Omit<ViewProps, 'onLayout'> & {
  /** Pass `false` while the bar is mounted but off-screen, such as the buttons of the next story. */
  isVisible?: boolean;
};

/** A bar for buttons at the bottom of a screen, sheet or modal. Its height is registered so that toasts appear above it. */
export function BottomBar({ isVisible = true, ...props }: Props) {
  const [height, setHeight] = useState(0);
  useRegisterBottomBar(isVisible ? height : 0);
  return <View {...props} onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)} />;
}
