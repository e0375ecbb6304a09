import { useGlobalEvent } from '@mirvela/core';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useState } from 'react';

/** Lists the texts of all toasts so far, so that a test can also read those that have already disappeared. */
export function ToastLog() {
  const [texts, setTexts] = useState<string[]>([]);
  useGlobalEvent('showToast', ({ text }) => setTexts((previousTexts) => [...previousTexts, text]));
  return <Text testID="toasts">{texts.join('\n')}</Text>;
}
