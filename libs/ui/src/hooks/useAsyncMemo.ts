import { type DependencyList, useEffect, useState } from 'react';

/**
 * Like `useMemo`, for values that are computed asynchronously. After an error, the previous value is kept. Results of
 * outdated computations are ignored.
 */
export function useAsyncMemo<Value>(
  compute: () => Value | Promise<Value>,
  dependencies: DependencyList,
): [value: Value | undefined, loading: boolean] {
  const [value, setValue] = useState<Value>();
  const [loading, setLoading] = useState(true);
  useEffect(() => {
    let isLatestRun = true;
    const run = async () => {
      setLoading(true);
      try {
        const result = await compute();
        if (isLatestRun) setValue(() => result);
      } catch {}
      if (isLatestRun) setLoading(false);
    };
    run();
    return () => {
      isLatestRun = false;
    };
    // eslint-disable-next-line react-hooks/exhaustive-deps -- the caller passes the dependencies of `compute`
  }, dependencies);
  return [value, loading];
}
