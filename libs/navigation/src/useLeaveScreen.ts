import { goBackOrOpen } from './navigation';
import type { PageName } from './pages';
import type { ScreenParamsArgs } from './params';
import { useIsScreenFocused } from './useIsScreenFocused';

/** Closes the screen around a component as `goBackOr` does, unless she has gone on from it meanwhile. */
export function useLeaveScreen() {
  const isInFront = useIsScreenFocused();
  return <Name extends PageName>(name: Name, ...given: ScreenParamsArgs<Name>) => {
    if (isInFront()) goBackOrOpen(name, ...given);
  };
}
