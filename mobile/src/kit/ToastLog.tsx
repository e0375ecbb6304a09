import { useGlobalEvent } from '@mirvela/core';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useState } from 'react';

/** All short messages so far, a line each. */
export function ToastLog() {
  const [texts, setTexts] = useState<string[]>([]);
  useGlobalEvent('showToast', ({ text }) => setTexts((all) => [...all, text]));
  return <Text testID="toasts">{texts.join('\n')}</Text>;
}
