import type { StoreEnhancer, UnknownAction } from '@reduxjs/toolkit';

export { Analytics, captureSentryException, setCrashlyticsUser } from '@mirvela/telemetry';

type CrashFilters<State> = {
  /** What a crash report tells of an action, or nothing. */
  actionTransformer: (action: UnknownAction) => UnknownAction | null;
  /** What a crash report tells of the state. */
  stateTransformer: (state: State) => unknown;
};

/** Idle until crash reporting brings its own. */
export const createCrashlyticsStoreEnhancer =
  <State>(_filters: CrashFilters<State>): StoreEnhancer =>
  (createStore) =>
    createStore;
