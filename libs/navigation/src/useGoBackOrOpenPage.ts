import { goBackOrOpen } from './navigation';
import type { PageName } from './pages';
import type { ScreenParamsArgs } from './params';
import { useIsScreenFocused } from './useIsScreenFocused';

/**
 * Returns a function that closes the component's screen with `goBackOrOpen`. It does nothing if the user has opened
 * another screen in the meantime: otherwise it would close that one.
 */
export function useGoBackOrOpenPage() {
  const isScreenFocused = useIsScreenFocused();
  return <Name extends PageName>(name: Name, ...args: ScreenParamsArgs<Name>) => {
    if (isScreenFocused()) goBackOrOpen(name, ...args);
  };
}
