import { showToast } from '@mirvela/core';
import { ToastProvider } from './ToastProvider';

export const Toast = { show: showToast, Provider: ToastProvider };
