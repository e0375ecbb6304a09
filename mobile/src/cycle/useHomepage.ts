import { useHome } from '@mirvela/data/src/cycle/useHome';
import { useToday } from '@mirvela/date';

/** Her home page as of today, also while the answer of yesterday is all there is. */
export const useHomepage = () => ({ today: useToday(), homepage: useHome()?.homepage });
