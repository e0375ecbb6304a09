import {
  type NavigationProp,
  type ParamListBase,
  StackActions,
  useNavigation,
  useRoute,
} from '@react-navigation/native';
import type { PageName } from './pages';
import type { Given } from './params';

/**
 * Puts another screen in the place of the one around a component, wherever that stands by now. One that she has left
 * has no place to give.
 */
export function useReplace() {
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  const { key: source } = useRoute();
  return <Name extends PageName>(name: Name, ...[params]: Given<Name>) => {
    const { key: target, routes } = navigation.getState();
    if (routes.some(({ key }) => key === source))
      navigation.dispatch({ ...StackActions.replace(name, params), source, target });
  };
}
