import type { PressableProps } from 'react-native';
import { addPageStyle } from '../theme/pageStyle';
import { FINGER } from './finger';

// It lies behind what shows, so that nothing is covered.
addPageStyle(
  'reach',
  `[data-reach]::before{content:"";position:absolute;z-index:-1;top:50%;left:50%;` +
    `width:max(100%,${FINGER}px);height:max(100%,${FINGER}px);transform:translate(-50%,-50%)}`,
);

/** Props of what can be pressed: where it is smaller than a finger, what lies beside it counts too. */
export const useReach = (onLayout: PressableProps['onLayout'], marks?: object): object => ({
  onLayout,
  dataSet: { reach: '', ...marks },
});
