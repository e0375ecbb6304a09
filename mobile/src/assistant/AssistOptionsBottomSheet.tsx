import { Namespace, useLanguage } from '@mirvela/i18n';
import type { BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { OptionsBottomSheet } from '@mirvela/ui/src/sheets/OptionsBottomSheet';
import type { Ref } from 'react';

type Props = { ref?: Ref<BottomSheetHandle>; isRestarting?: boolean; onRestart: () => void };

/** Menu of the assistant's chat. While the conversation restarts, the sheet stays open and shows a spinner. */
export function AssistOptionsBottomSheet({ ref, isRestarting = false, onRestart }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.ASSIST.OPTIONS_SHEET' });
  return (
    <OptionsBottomSheet
      ref={ref}
      title={t('OTHER_OPTIONS')}
      options={[{ icon: 'Refresh', text: t('RESTART_SESSION'), loading: isRestarting, onPress: onRestart }]}
    />
  );
}
