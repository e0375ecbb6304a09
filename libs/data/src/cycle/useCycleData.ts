import { useToday } from '@mirvela/date';
import { useHomeQuery } from './home';
import { updateHomeDataToToday } from './overdue';

/**
 * Returns the user's cycle data as of today. The cached response may be older, for example when the app stays open
 * overnight.
 */
export function useCycleData(silent = false) {
  const today = useToday();
  const { data } = useHomeQuery(true, silent);
  return data && updateHomeDataToToday(data, today);
}
