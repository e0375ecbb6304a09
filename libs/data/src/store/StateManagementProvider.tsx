import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { store } from './store';

export const StateManagementProvider = ({ children }: { children: ReactNode }) => (
  <Provider store={store}>{children}</Provider>
);
