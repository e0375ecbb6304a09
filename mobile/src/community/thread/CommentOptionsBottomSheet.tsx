import { Namespace, useLanguage } from '@mirvela/i18n';
import type { BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { OptionsBottomSheet } from '@mirvela/ui/src/sheets/OptionsBottomSheet';
import type { Ref } from 'react';

type Props = { ref?: Ref<BottomSheetHandle>; onReportPress: () => void };

export function CommentOptionsBottomSheet({ ref, onReportPress }: Props) {
  const { t } = useLanguage(Namespace.Mobile, {
    keyPrefix: 'COMPONENTS.COMMUNITY.COMMENT_OPTIONS_BOTTOM_SHEET',
  });
  return (
    <OptionsBottomSheet
      ref={ref}
      title={t('OTHER_OPTIONS')}
      options={[{ icon: 'OutlineAlert', text: t('REPORT_VIOLATION'), onPress: onReportPress }]}
    />
  );
}
