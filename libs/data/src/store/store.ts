import {
  combineReducers,
  configureStore,
  createAction,
  type Middleware,
  type UnknownAction,
} from '@reduxjs/toolkit';
import { useDispatch, useSelector } from 'react-redux';
import { Analytics, createCrashlyticsReduxEnhancer, setCrashlyticsUser } from '../telemetry';
import { persistSlices, restoreState } from './persistence';
import { reducers, resetAuth } from './slices';

const combinedReducer = combineReducers(reducers);
export type RootState = ReturnType<typeof combinedReducer>;

export const resetState = createAction('store/reset');

function reducer(state: RootState | undefined, action: UnknownAction): RootState {
  if (resetState.match(action)) return combinedReducer(undefined, action);
  if (restoreState.match(action) && state) return { ...state, ...action.payload };
  return combinedReducer(state, action);
}

/** Returns null for actions that may contain a token, so that no token reaches a crash report. */
export function dropSecretAction(action: UnknownAction): UnknownAction | null {
  const payload = (action.payload ?? {}) as { token?: unknown; access?: unknown; refresh?: unknown };
  const token = payload.token || payload.access || payload.refresh;
  return token || /auth/i.test(action.type) || restoreState.match(action) ? null : action;
}

const selectReportedState = ({ headerBanner }: RootState) => ({ headerBanner });

/** After sign-out, crash reports and analytics events must no longer name the user. */
const forgetUserOnSignOut: Middleware = () => (next) => (action) => {
  const result = next(action);
  if (resetAuth.match(action)) {
    setCrashlyticsUser();
    Analytics.resetUser();
  }
  return result;
};

export const createStore = () =>
  configureStore({
    reducer,
    middleware: (defaults) => defaults().concat(forgetUserOnSignOut),
    enhancers: (defaults) =>
      defaults().concat(
        createCrashlyticsReduxEnhancer<RootState, UnknownAction>({
          actionTransformer: dropSecretAction,
          stateTransformer: selectReportedState,
        }),
      ),
  });

export const store = createStore();

/** `persistor.restored` resolves when the stored session has been read, or after five seconds at the latest. */
export const persistor = persistSlices(store);

export const useAppDispatch = useDispatch.withTypes<typeof store.dispatch>();
export const useAppSelector = useSelector.withTypes<RootState>();

export const authSelector = (state: RootState) => state.auth;
export const routerSelector = (state: RootState) => state.router;
export const partnerSelector = (state: RootState) => state.partner;
export const mattermostAuthSelector = (state: RootState) => state.mattermostAuth;
export const headerBannerSelector = (state: RootState) => state.headerBanner;
