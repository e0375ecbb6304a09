import { useReducedMotion } from '@mirvela/core';
import Animated from 'react-native-reanimated';
import { Icon } from '../icons/Icon';
import { useTheme } from '../theme/useTheme';

const TURN = 200;

/** Stands in the header of what folds open: it points down and is dark while that is open. */
export function ExpandChevron({ isOpen, size = 18 }: { isOpen: boolean; size?: number }) {
  const { TEXT } = useTheme().tokens;
  const transitionDuration = useReducedMotion() ? 0 : TURN;
  const transform = [{ rotate: isOpen ? '-90deg' : '0deg' }];
  return (
    <Animated.View style={{ transform, transitionProperty: 'transform', transitionDuration }}>
      <Icon name="ChevronLeft" size={size} color={isOpen ? TEXT.DARK : TEXT.LIGHT} />
    </Animated.View>
  );
}
