import { Dimensions, StatusBar } from 'react-native';
import { BUILD_TYPE } from './buildType';

export const isDev = BUILD_TYPE === 'development';
export const isWeb = false;
export const isServer = false;
// The following flags describe browsers, so they are false in the native app, even on an iPhone.
export const isIos = false;
export const isIosSafari = false;
export const isSafari = false;
export const isMobileWeb = false;
export const isPWAInstalled = false;
export const isTWA = false;

const windowSize = Dimensions.get('window');
export const SCREEN_WIDTH = windowSize.width;
export const SCREEN_HEIGHT = windowSize.height;
export const STATUSBAR_HEIGHT = StatusBar.currentHeight ?? 0;
export const isTouchDevice = true;
export const SCROLL_BAR_PADDING = 0;
