import { useEffect } from 'react';
import { fetchScreen } from '../../common/lazyScreen';
import { loadPost } from '../loadPost';

/** The list has come to rest. */
const CALM = 1000;

/** Every question is one press away from its list: its code is prefetched. */
export function usePostPrefetch() {
  useEffect(() => {
    // What gets lost on the way is asked for again when she goes there.
    const waiting = setTimeout(() => fetchScreen({ load: loadPost }).catch(() => undefined), CALM);
    return () => clearTimeout(waiting);
  }, []);
}
