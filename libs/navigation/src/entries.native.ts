/** Phones keep no history beside the stack. */
export function followEntries() {}

export const spendEntries = (): Promise<void> | undefined => undefined;
