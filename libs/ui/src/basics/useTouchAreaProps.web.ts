import type { PressableProps } from 'react-native';
import { addGlobalCss } from '../theme/addGlobalCss';
import { MIN_TOUCH_SIZE } from './touchSize';

// An invisible pseudo-element enlarges the touch area. `z-index: -1` keeps it from covering neighbouring elements.
addGlobalCss(
  'touchArea',
  `[data-touch-area]::before{content:"";position:absolute;z-index:-1;top:50%;left:50%;` +
    `width:max(100%,${MIN_TOUCH_SIZE}px);height:max(100%,${MIN_TOUCH_SIZE}px);transform:translate(-50%,-50%)}`,
);

/** Returns props for a pressable element. If the element is small, touches close to it also count as presses. */
export const useTouchAreaProps = (onLayout: PressableProps['onLayout'], dataSet?: object): object => ({
  onLayout,
  dataSet: { touchArea: '', ...dataSet },
});
