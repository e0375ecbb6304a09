import { useHome } from '@mirvela/data/src/cycle/useHome';
import { useToday } from '@mirvela/date';

/** Returns today's date and the user's cycle as of today, even if the cached response is from yesterday. */
export const useHomepage = () => ({ today: useToday(), homepage: useHome()?.homepage });
