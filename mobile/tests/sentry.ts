// Replaces Sentry in all unit tests (jest.config.js), because loading the real library adds seconds to each test file.
export const addBreadcrumb = jest.fn();
export const captureEvent = jest.fn();
export const captureException = jest.fn();
export const captureMessage = jest.fn();
export const flush = jest.fn();
export const init = jest.fn();
export const nativeCrash = jest.fn();
export const reactNavigationIntegration = jest.fn();
export const setContext = jest.fn();
export const setTag = jest.fn();
export const setTags = jest.fn();
export const setUser = jest.fn();
export const wrap = (component: unknown) => component;
