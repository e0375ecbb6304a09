import { useTextScale } from './textScale';

/** As many lines as enlarged texts need for the words that these hold at the usual size. */
export const useScaledLineCount = (lines: number) => Math.ceil(lines * useTextScale());
