/** Phones keep no history beside the stack. */
export function followEntries() {}

export const spendEntries = (): Promise<void> | undefined => undefined;

export const followSteps = (_moved: (to: number) => void) => () => {};
export const standOnStep = async (_step: number) => {};
