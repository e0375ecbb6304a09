import {
  combineReducers,
  configureStore,
  createAction,
  type Middleware,
  type UnknownAction,
} from '@reduxjs/toolkit';
import { useDispatch, useSelector } from 'react-redux';
import { Analytics, createCrashlyticsStoreEnhancer, setCrashlyticsUser } from '../telemetry';
import { persistSlices, restoreState } from './persistence';
import { reducers, resetAuth } from './slices';

const slices = combineReducers(reducers);
export type RootState = ReturnType<typeof slices>;

/** Empties every slice. */
export const resetState = createAction('store/reset');

function reducer(state: RootState | undefined, action: UnknownAction): RootState {
  if (resetState.match(action)) return slices(undefined, action);
  if (restoreState.match(action) && state) return { ...state, ...action.payload };
  return slices(state, action);
}

/** Tokens never reach a crash report: no action that may carry one is told. */
export function redactAction(action: UnknownAction): UnknownAction | null {
  const payload = (action.payload ?? {}) as { token?: unknown; access?: unknown; refresh?: unknown };
  const secret = payload.token || payload.access || payload.refresh;
  return secret || /auth/i.test(action.type) || restoreState.match(action) ? null : action;
}

const reportedState = ({ headerBanner }: RootState) => ({ headerBanner });

/** Who has signed out is nobody to crash reports and analytics either. */
const forgetUser: Middleware = () => (next) => (action) => {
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
    middleware: (defaults) => defaults().concat(forgetUser),
    enhancers: (defaults) =>
      defaults().concat(
        createCrashlyticsStoreEnhancer<RootState, UnknownAction>({
          actionTransformer: redactAction,
          stateTransformer: reportedState,
        }),
      ),
  });

export const store = createStore();

/** `restored` settles when the device has told who is signed in, after five seconds at the latest. */
export const persistor = persistSlices(store);

export const useAppDispatch = useDispatch.withTypes<typeof store.dispatch>();
export const useAppSelector = useSelector.withTypes<RootState>();

export const authSelector = (state: RootState) => state.auth;
export const routerSelector = (state: RootState) => state.router;
export const partnerSelector = (state: RootState) => state.partner;
export const mattermostAuthSelector = (state: RootState) => state.mattermostAuth;
export const headerBannerSelector = (state: RootState) => state.headerBanner;
