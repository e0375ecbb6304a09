import { PAGES } from '@mirvela/navigation';
import { useEffect } from 'react';
import { screens } from '../../screens';
import { fetchScreen } from '../lazyScreen';

/** The first screen has come to rest. */
const CALM = 2000;

/** Her account is one press away from every tab: its code comes before she asks for it. */
export function useAccountAhead(isOpen: boolean) {
  useEffect(() => {
    const account = screens.find(({ name }) => name === PAGES.PROFILE.COMPONENT);
    if (!isOpen || !account) return;
    // What gets lost on the way is asked for again when she goes there.
    const waiting = setTimeout(() => fetchScreen(account).catch(() => undefined), CALM);
    return () => clearTimeout(waiting);
  }, [isOpen]);
}
