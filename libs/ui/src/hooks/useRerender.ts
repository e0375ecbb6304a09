import { useReducer } from 'react';

/** Returns a function that re-renders the calling component. */
export function useRerender() {
  const [, rerender] = useReducer((count: number) => count + 1, 0);
  return { rerender };
}
