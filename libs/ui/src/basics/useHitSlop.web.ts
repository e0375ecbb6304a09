import type { PressableProps } from 'react-native';
import { addPageStyle } from '../theme/pageStyle';
import { MIN_TOUCH_SIZE } from './touchSize';

// It lies behind what shows, so that nothing is covered.
addPageStyle(
  'reach',
  `[data-reach]::before{content:"";position:absolute;z-index:-1;top:50%;left:50%;` +
    `width:max(100%,${MIN_TOUCH_SIZE}px);height:max(100%,${MIN_TOUCH_SIZE}px);transform:translate(-50%,-50%)}`,
);

/** Props of what can be pressed: where it is smaller than a finger, what lies beside it counts too. */
export const useHitSlop = (onLayout: PressableProps['onLayout'], marks?: object): object => ({
  onLayout,
  dataSet: { reach: '', ...marks },
});
