/** Runs a task alone among all tabs of the app. A phone has but one. */
export const underLock = <Result>(_name: string, task: () => Promise<Result>): Promise<Result> => task();
