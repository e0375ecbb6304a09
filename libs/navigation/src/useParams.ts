import { useRoute } from '@react-navigation/native';
import type { PageName } from './pages';
import type { ScreenParams } from './params';

/** The parameters of the screen around a component, which is told by its name. Out of an address all are texts. */
export const useParams = <Name extends PageName>(_name: Name) =>
  (useRoute().params ?? {}) as ScreenParams<Name>;
