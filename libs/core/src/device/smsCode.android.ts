import { digitsToEn } from '../digits';
import { appState } from './appState';

// Loaded on use: where its native half is missing it fails, and the code is typed.
const reader = () => import('react-native-otp-verify');

const TIMEOUT = 'Timeout Error.';
const CODE = /\b\d{4}\b/;

export const smsCode = {
  async getAppHash(): Promise<string> {
    try {
      const [sign = ''] = await (await reader()).getHash();
      return sign;
    } catch {
      return '';
    }
  },

  subscribe(handler: (code: string) => void) {
    let round = 0;
    let stop = () => {};

    /** The system listens for a few minutes only, and not always on while the app is away. */
    const restart = async () => {
      round += 1;
      const own = round;
      stop();
      try {
        const { startOtpListener } = await reader();
        const subscription = await startOtpListener((message) => {
          if (own !== round) return;
          if (message === TIMEOUT) restart();
          const [code] = digitsToEn(message).match(CODE) ?? [];
          if (code) handler(code);
        });
        if (own === round) stop = () => subscription.remove();
        else subscription.remove();
      } catch {}
    };

    restart();
    const unsubscribe = appState.subscribe(restart);
    return () => {
      round += 1;
      stop();
      unsubscribe();
    };
  },
};
