import { useReducer } from 'react';

/** Returns an object with the function `rerender()`, which renders the calling component again. */
export function useRerender() {
  const [, rerender] = useReducer((count: number) => count + 1, 0);
  return { rerender };
}
