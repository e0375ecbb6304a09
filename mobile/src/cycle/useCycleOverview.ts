import { useCycleData } from '@mirvela/data/src/cycle/useCycleData';
import { useToday } from '@mirvela/date';

/**
 * Returns today's date and the user's current cycle. Both are up to date even if the cached response is from yesterday.
 */
export function useCycleOverview() {
  const { homepage: cycleOverview } = useCycleData() ?? {};
  return { today: useToday(), cycleOverview };
}
