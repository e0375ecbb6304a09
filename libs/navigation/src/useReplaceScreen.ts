import {
  type NavigationProp,
  type ParamListBase,
  StackActions,
  useNavigation,
  useRoute,
} from '@react-navigation/native';
import { ID_PARAMS_OF_UNIQUE_SCREENS, type PageName } from './pages';
import type { ScreenParamsArgs } from './params';

/**
 * Returns a function that replaces the component's screen with another one, even if other screens are on top of it.
 * Does nothing if the component's screen was already closed.
 */
export function useReplaceScreen() {
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  const { key: screenKey } = useRoute();
  return <Name extends PageName>(name: Name, ...[params]: ScreenParamsArgs<Name>) => {
    const { key: stackKey, routes } = navigation.getState();
    const isOnTop = routes.at(-1)?.key === screenKey;
    // `popTo` returns to an open copy of the new screen, if there is one.
    const createAction =
      name in ID_PARAMS_OF_UNIQUE_SCREENS && isOnTop ? StackActions.popTo : StackActions.replace;
    if (routes.some(({ key }) => key === screenKey))
      navigation.dispatch({ ...createAction(name, params), source: screenKey, target: stackKey });
  };
}
