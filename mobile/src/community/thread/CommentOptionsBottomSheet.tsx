/*
 * Shows the options for a comment, of which reporting it is the single one, and leaves the press
 * to the parent.
 */
import { Namespace, useLanguage } from '@mirvela/i18n';
import type { BottomSheetProps } from '@mirvela/ui/src/overlay/BottomSheet';
import { OptionsBottomSheet } from '@mirvela/ui/src/sheets/OptionsBottomSheet';

type Props = BottomSheetProps & { onReportPress: () => void };

/**
 * `sheetProps` also carries the `ref` through which `CommentSheets` opens and closes the sheet.
 */
export function CommentOptionsBottomSheet({ onReportPress, ...sheetProps }: Props) {
  const { t } = useLanguage(Namespace.Mobile, {
    keyPrefix: 'COMPONENTS.COMMUNITY.COMMENT_OPTIONS_BOTTOM_SHEET',
  });
  return (
    <OptionsBottomSheet
      {...sheetProps}
      title={t('OTHER_OPTIONS')}
      options={[{ icon: 'OutlineAlert', text: t('REPORT_VIOLATION'), onPress: onReportPress }]}
    />
  );
}
