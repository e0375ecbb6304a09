import type { RefObject } from 'react';
import type { View } from 'react-native';

export type ScreenChangeAnnouncerProps = { page: RefObject<View | null>; isLoading: boolean };
