import { useEffect } from 'react';
import { preloadScreen } from '../../common/lazyScreen';
import { loadPostScreen } from '../loadPostScreen';

/** The list has come to rest. */
const CALM = 1000;

/** Every question is one press away from its list: its code is prefetched. */
export function usePostPrefetch() {
  useEffect(() => {
    // What gets lost on the way is asked for again when she goes there.
    const waiting = setTimeout(() => preloadScreen({ load: loadPostScreen }).catch(() => undefined), CALM);
    return () => clearTimeout(waiting);
  }, []);
}
