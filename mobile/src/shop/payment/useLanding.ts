import type { PageName, ParamsOf } from '@mirvela/navigation';
import {
  CommonActions,
  type NavigationProp,
  type ParamListBase,
  useNavigation,
  useRoute,
} from '@react-navigation/native';
import { stackAfter } from './stackAfter';

/** Ends a purchase with another screen. Who has left the payment stays where she is, and the answer is false. */
export function useLanding() {
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  const { key } = useRoute();
  return <Name extends PageName>(name: Name, params: ParamsOf<Name>) => {
    const state = navigation.getState();
    const routes = stackAfter<{ key?: string; name: string; params?: object }>(state.routes, key, {
      name,
      params,
    });
    if (routes === state.routes) return false;
    const stack = { ...state, routes, index: routes.length - 1 } as typeof state;
    navigation.dispatch({ ...CommonActions.reset(stack), target: state.key });
    return true;
  };
}
