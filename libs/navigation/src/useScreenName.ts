import { NavigationRouteContext } from '@react-navigation/native';
import { useContext } from 'react';

/** The name of the screen around a component, empty outside all screens. */
export const useScreenName = (): string => useContext(NavigationRouteContext)?.name ?? '';
