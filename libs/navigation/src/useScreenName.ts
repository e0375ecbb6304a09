import { NavigationRouteContext } from '@react-navigation/native';
import { useContext } from 'react';

/** Returns the name of the component's screen, or "" if the component isn't inside a screen. */
export const useScreenName = (): string => useContext(NavigationRouteContext)?.name ?? '';
