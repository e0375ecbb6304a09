import { isWeb, showToast } from '@mirvela/core';
import { useReportCommentMutation, useReportReasonsQuery } from '@mirvela/data/src/community/reports';
import type { CommunityReportReason } from '@mirvela/data/src/community/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Divider } from '@mirvela/ui/src/basics/Divider';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Spinner } from '@mirvela/ui/src/basics/Spinner';
import { RadioButton } from '@mirvela/ui/src/choice/RadioButton';
import { Input } from '@mirvela/ui/src/inputs/Input';
import { BottomSheet, type BottomSheetProps } from '@mirvela/ui/src/overlay/BottomSheet';
import { SheetTitle } from '@mirvela/ui/src/sheets/SheetTitle';
import { useForwardedSheetRef } from '@mirvela/ui/src/sheets/useForwardedSheetRef';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { useForm } from '../../common/form/useForm';
import { EmptyListMessage } from '../cards/EmptyListMessage';

type Fields = { reason?: CommunityReportReason; description: string };
const EMPTY_FORM: Fields = { description: '' };

type Props = BottomSheetProps & { commentId: number };

export function ReportCommentBottomSheet({ ref, commentId, onDismiss, ...sheetProps }: Props) {
  const { t } = useLanguage(Namespace.Mobile, {
    keyPrefix: 'COMPONENTS.COMMUNITY.REPORT_COMMENT_BOTTOM_SHEET',
  });
  const { tokens } = useTheme();
  const sheet = useForwardedSheetRef(ref);
  const { data: reasons, isLoading, isError, error, refetch } = useReportReasonsQuery();
  const form = useForm({
    draftKey: `report ${commentId}`,
    savedValues: EMPTY_FORM,
    close: () => sheet.current?.dismiss(),
    closesBehindOtherScreens: true,
  });
  const { reason, description } = form.values;
  const { mutateAsync: sendReport } = useReportCommentMutation((_response, sentReport) => {
    showToast({ text: t('TOAST_MESSAGE') });
    const title = reasons.find(({ id }) => id === sentReport.reason)?.title ?? '';
    Analytics.logEvent(AnalyticsEvents.CommunityAddReportReason, { reason: title });
  });
  const hasRequiredDescription = !reason?.requiresDescription || description !== '';

  return (
    <BottomSheet
      ref={sheet}
      closeable
      webOnly={isWeb}
      header={<SheetTitle size={16}>{t('REPORT_VIOLATION')}</SheetTitle>}
      footer={
        <View style={styles.footer}>
          <Button
            fullWidth
            label={t('SUBMIT_REPORT')}
            disabled={!reason?.title || !hasRequiredDescription}
            loading={form.isSaving}
            onPress={() =>
              reason && form.save(() => sendReport({ description, comment: commentId, reason: reason.id }))
            }
          />
        </View>
      }
      {...sheetProps}
      onDismiss={() => {
        form.markAsClosed();
        onDismiss?.();
      }}
    >
      {isLoading && <Spinner color={tokens.PRIMARY.REGULAR} />}
      {isError && !reasons.length && <EmptyListMessage text={error.message} onRetry={() => refetch()} />}
      <View role="radiogroup" aria-label={t('REPORT_VIOLATION')} style={styles.reasons}>
        {reasons.map((item, index) => (
          <Fragment key={item.id}>
            {index > 0 && <Divider />}
            <RadioButton
              item={{ label: item.title }}
              selected={item.id === reason?.id}
              style={styles.reason}
              onSelect={() => form.change({ reason: item })}
            />
          </Fragment>
        ))}
      </View>
      {reason?.requiresDescription && (
        <View style={styles.description}>
          <Input
            isInBottomSheet
            multiline
            hasError={false}
            aria-label={t('DESCRIPTION_PLACEHOLDER')}
            placeholder={t('DESCRIPTION_PLACEHOLDER')}
            value={description}
            onChangeText={(text) => form.change({ description: text })}
          />
        </View>
      )}
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  reasons: { width: '100%', paddingHorizontal: PAGE.PADDING.HORIZONTAL },
  reason: { marginHorizontal: 0, paddingVertical: 16, paddingRight: 0, borderWidth: 0 },
  description: { width: '100%', paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingTop: 8 },
  footer: { paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingTop: 16, paddingBottom: 24 },
});
