import { digitsToEn } from '../digits';
import { foregroundState } from './foregroundState';

// Loaded on first use. If the native module is missing, the import fails and the user types the code instead.
const loadOtpReader = () => import('react-native-otp-verify');

const TIMEOUT_MESSAGE = 'Timeout Error.';
const CODE_PATTERN = /\b\d{4}\b/;

export const smsCodeReader = {
  async getAppHash(): Promise<string> {
    try {
      const [appHash = ''] = await (await loadOtpReader()).getHash();
      return appHash;
    } catch {
      return '';
    }
  },

  subscribe(handler: (code: string) => void) {
    let currentListenerId = 0;
    let removeListener = () => {};

    /**
     * Android stops listening after a few minutes, and sometimes while the app is in the background. Then start again.
     */
    const restart = async () => {
      currentListenerId += 1;
      const listenerId = currentListenerId;
      removeListener();
      try {
        const { startOtpListener } = await loadOtpReader();
        const subscription = await startOtpListener((message) => {
          if (listenerId !== currentListenerId) return;
          if (message === TIMEOUT_MESSAGE) restart();
          const [code] = digitsToEn(message).match(CODE_PATTERN) ?? [];
          if (code) handler(code);
        });
        if (listenerId === currentListenerId) removeListener = () => subscription.remove();
        else subscription.remove();
      } catch {}
    };

    restart();
    const unsubscribe = foregroundState.subscribe(restart);
    return () => {
      currentListenerId += 1;
      removeListener();
      unsubscribe();
    };
  },
};
