import {
  type NavigationProp,
  type ParamListBase,
  StackActions,
  useNavigation,
  useRoute,
} from '@react-navigation/native';
import { type PageName, SINGLE_INSTANCE_PAGES } from './pages';
import type { ScreenParamsArgs } from './params';

/**
 * Puts another screen in the place of the one around a component, wherever that stands by now. One that she has left
 * has no place to give.
 */
export function useReplaceScreen() {
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  const { key: source } = useRoute();
  return <Name extends PageName>(name: Name, ...[params]: ScreenParamsArgs<Name>) => {
    const { key: target, routes } = navigation.getState();
    const returns = name in SINGLE_INSTANCE_PAGES && routes.at(-1)?.key === source;
    const to = returns ? StackActions.popTo : StackActions.replace;
    if (routes.some(({ key }) => key === source))
      navigation.dispatch({ ...to(name, params), source, target });
  };
}
