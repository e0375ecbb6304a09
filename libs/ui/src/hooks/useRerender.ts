import { useReducer } from 'react';

/** Draws its owner once more. */
export function useRerender() {
  const [, rerender] = useReducer((count: number) => count + 1, 0);
  return { rerender };
}
