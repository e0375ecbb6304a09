import { addBreadcrumb, setContext } from './reporter';

type Filters<State, Action> = {
  /** Returns the part of an action that reports may contain, or null to leave the action out. */
  actionTransformer: (action: Action) => unknown;
  /** Returns the part of the state that reports may contain. */
  stateTransformer: (state: State) => unknown;
};

type Reducer<State, Action> = (state: State | undefined, action: Action) => State;

/** Adds the store's recent actions and its state to each crash report. The filters must remove private data. */
export function createCrashlyticsReduxEnhancer<State, Action = { type: string }>({
  actionTransformer,
  stateTransformer,
}: Filters<State, Action>) {
  const withReporting =
    (reducer: Reducer<State, Action>): Reducer<State, Action> =>
    (state, action) => {
      const nextState = reducer(state, action);
      const reportedAction = actionTransformer(action);
      if (reportedAction) addBreadcrumb({ category: 'redux.action', type: 'info', data: reportedAction });
      setContext('state', { type: 'redux', value: stateTransformer(nextState) });
      return nextState;
    };
  // biome-ignore lint/suspicious/noExplicitAny: must accept any function that creates a store
  return <CreateStore extends (reducer: any, ...rest: any[]) => any>(createStore: CreateStore) =>
    ((reducer, ...rest) => createStore(withReporting(reducer), ...rest)) as CreateStore;
}
