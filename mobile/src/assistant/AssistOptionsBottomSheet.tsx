import { Namespace, useLanguage } from '@mirvela/i18n';
import type { BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { OptionsBottomSheet } from '@mirvela/ui/src/sheets/OptionsBottomSheet';
import type { Ref } from 'react';

type Props = { ref?: Ref<BottomSheetHandle>; isRestarting: boolean; onRestart: () => void };

/** What else can be done with the conversation. */
export function AssistOptionsBottomSheet({ ref, isRestarting, onRestart }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.ASSIST.OPTIONS_SHEET' });
  return (
    <OptionsBottomSheet
      ref={ref}
      title={t('OTHER_OPTIONS')}
      options={[{ icon: 'Refresh', text: t('RESTART_SESSION'), loading: isRestarting, onPress: onRestart }]}
    />
  );
}
