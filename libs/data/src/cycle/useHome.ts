import { useToday } from '@mirvela/date';
import { useHomeQuery } from './home';
import { homeAsOf } from './overdue';

/** What is known of her cycle, as of today: the answer at hand may be of yesterday. */
export function useHome() {
  const today = useToday();
  const { data } = useHomeQuery();
  return data && homeAsOf(data, today);
}
