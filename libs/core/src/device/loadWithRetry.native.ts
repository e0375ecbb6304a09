/** Doesn't retry: on phones, all code is installed with the app. */
export const loadWithRetry = <Module>(load: () => Promise<Module>): Promise<Module> => load();
