import { createContext } from 'react';

/**
 * Limits how much the system's "larger text" setting enlarges the texts inside: 1.5 allows 1.5 times the normal size.
 * Use it where the layout has a fixed size, such as a calendar month. By default there is no limit.
 */
export const MaxTextScaleContext = createContext<number | undefined>(undefined);
