import type { RefObject } from 'react';
import type { View } from 'react-native';

export type ScreenChangeAnnouncerProps = { pageRef: RefObject<View | null>; isLoading: boolean };
