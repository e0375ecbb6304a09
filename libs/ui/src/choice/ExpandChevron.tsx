import { useReducedMotion } from '@mirvela/core';
import Animated from 'react-native-reanimated';
import { Icon } from '../icons/Icon';
import { useTheme } from '../theme/useTheme';

const ROTATION_MS = 200;

/** The arrow in the header of a collapsible section. It points left when closed and down when open. */
export function ExpandChevron({ isOpen, size = 18 }: { isOpen: boolean; size?: number }) {
  const { TEXT } = useTheme().tokens;
  const transitionDuration = useReducedMotion() ? 0 : ROTATION_MS;
  const transform = [{ rotate: isOpen ? '-90deg' : '0deg' }];
  return (
    <Animated.View style={{ transform, transitionProperty: 'transform', transitionDuration }}>
      <Icon name="ChevronLeft" size={size} color={isOpen ? TEXT.DARK : TEXT.LIGHT} />
    </Animated.View>
  );
}
