import { addBreadcrumb, setContext } from './reporter';

type Filters<State, Action> = {
  /** What the reports tell of an action, or nothing. */
  actionTransformer: (action: Action) => unknown;
  /** What they tell of the state. */
  stateTransformer: (state: State) => unknown;
};

type Reducer<State, Action> = (state: State | undefined, action: Action) => State;

/** Lets the last actions and the state of the store accompany each report, as far as the filters pass them. */
export function createCrashlyticsStoreEnhancer<State, Action = { type: string }>({
  actionTransformer,
  stateTransformer,
}: Filters<State, Action>) {
  const told =
    (reducer: Reducer<State, Action>): Reducer<State, Action> =>
    (state, action) => {
      const next = reducer(state, action);
      const noted = actionTransformer(action);
      if (noted) addBreadcrumb({ category: 'redux.action', type: 'info', data: noted });
      setContext('state', { type: 'redux', value: stateTransformer(next) });
      return next;
    };
  // biome-ignore lint/suspicious/noExplicitAny: whatever creates a store is handed on as it is
  return <Create extends (reducer: any, ...rest: any[]) => any>(create: Create) =>
    ((reducer, ...rest) => create(told(reducer), ...rest)) as Create;
}
