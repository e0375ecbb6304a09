import { useRoute } from '@react-navigation/native';
import type { PageName } from './pages';
import type { ScreenParams } from './params';

/**
 * Returns the parameters of the component's screen. `_name` only selects their type. If the screen was opened by its
 * URL, all values are strings.
 */
export const useParams = <Name extends PageName>(_name: Name) =>
  (useRoute().params ?? {}) as ScreenParams<Name>;
