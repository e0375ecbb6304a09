import { useToday } from '@mirvela/calendar/src/grid/useToday';
import { extendOverdueCycle, useHomeQuery } from '@mirvela/data';

/** Her home page as of today, also while the answer of yesterday is all there is. */
export function useHomepage() {
  const today = useToday();
  const { data } = useHomeQuery();
  const homepage = data && extendOverdueCycle(data, today).homepage;
  return { today, homepage };
}
