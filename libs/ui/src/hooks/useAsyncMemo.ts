import { type DependencyList, useEffect, useState } from 'react';

/**
 * A value that may take a while, and whether it still does. A failure leaves the last value; what an older run
 * brings is ignored.
 */
export function useAsyncMemo<Value>(
  compute: () => Value | Promise<Value>,
  dependencies: DependencyList,
): [value: Value | undefined, loading: boolean] {
  const [value, setValue] = useState<Value>();
  const [loading, setLoading] = useState(true);
  useEffect(() => {
    let latest = true;
    const run = async () => {
      setLoading(true);
      try {
        const result = await compute();
        if (latest) setValue(() => result);
      } catch {}
      if (latest) setLoading(false);
    };
    run();
    return () => {
      latest = false;
    };
    // eslint-disable-next-line react-hooks/exhaustive-deps -- the caller's own list decides
  }, dependencies);
  return [value, loading];
}
