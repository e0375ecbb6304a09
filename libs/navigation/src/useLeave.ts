import { goBackOr } from './navigation';
import type { PageName } from './pages';
import type { Given } from './params';
import { useInFront } from './useInFront';

/** Closes the screen around a component as `goBackOr` does, unless she has gone on from it meanwhile. */
export function useLeave() {
  const isInFront = useInFront();
  return <Name extends PageName>(name: Name, ...given: Given<Name>) => {
    if (isInFront()) goBackOr(name, ...given);
  };
}
