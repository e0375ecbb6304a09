import { useToday } from '@mirvela/date';
import { useHomeQuery } from './home';
import { homeAsOf } from './overdue';

/** What is known of her cycle, as of today: the answer at hand may be of yesterday. */
export function useHome(silent = false) {
  const today = useToday();
  const { data } = useHomeQuery(true, silent);
  return data && homeAsOf(data, today);
}
