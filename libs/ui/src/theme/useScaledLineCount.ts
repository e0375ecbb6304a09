import { useTextScale } from './textScale';

/** Returns how many lines an enlarged text needs if it needs `lineCount` lines at normal size. */
export const useScaledLineCount = (lineCount: number) => Math.ceil(lineCount * useTextScale());
