import { createContext } from 'react';

/**
 * How many times their size the texts within may grow when the system enlarges all texts: for places whose measures
 * are given, as a month's. All other texts grow without a limit.
 */
export const MaxTextScale = createContext<number | undefined>(undefined);
