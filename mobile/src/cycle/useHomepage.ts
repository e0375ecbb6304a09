import { useHome } from '@mirvela/calendar/src/grid/useHome';
import { useToday } from '@mirvela/calendar/src/grid/useToday';

/** Her home page as of today, also while the answer of yesterday is all there is. */
export const useHomepage = () => ({ today: useToday(), homepage: useHome()?.homepage });
