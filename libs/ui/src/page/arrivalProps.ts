import type { RefObject } from 'react';
import type { View } from 'react-native';

export type ArrivalProps = { page: RefObject<View | null>; isLoading: boolean };
