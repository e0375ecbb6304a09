import { download } from '@mirvela/core';
import { useAnalysisPDFMutation } from '@mirvela/data/src/cycle/analysis';
import { getErrorText } from '@mirvela/data/src/errors/getErrorText';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Spinner } from '@mirvela/ui/src/basics/Spinner';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Toast } from '@mirvela/ui/src/toast/Toast';
import { StyleSheet } from 'react-native';
import { useCardStyle } from './useCardStyle';

/** Hands her a report of her cycles, for her doctor. */
export function ReportDownload() {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.ANALYSIS' });
  const report = useAnalysisPDFMutation(async ({ data }) => {
    if (!data.download) return Toast.show({ text: t('PDF_ERROR_MESSAGE') });
    Analytics.logEvent(AnalyticsEvents.DownloadAnalyzeReport);
    // The system's own word for it: she would wait for a file that never comes.
    if (!(await download(data.download))) Toast.show({ text: getErrorText('ERR_BAD_RESPONSE') });
  });
  const save = () => {
    Analytics.logEvent(AnalyticsEvents.AnalysisDownloadReportClick);
    report.mutate();
  };
  const card = useCardStyle();
  return (
    <Press
      fadeOnPress
      role="button"
      aria-busy={report.isLoading}
      onPress={report.isLoading ? undefined : save}
      style={[card, styles.card]}
    >
      <Icon name="PdfIcon24Dp" color={tokens.PRIMARY.REGULAR} />
      <Text style={styles.label}>{t('REPORT_DOWNLOAD')}</Text>
      {report.isLoading ? (
        <Spinner noPadding size={24} color={tokens.PRIMARY.REGULAR} />
      ) : (
        <Icon name="Download" color={tokens.PRIMARY.REGULAR} />
      )}
    </Press>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row-reverse', alignItems: 'center', gap: 12, padding: 16 },
  label: { flex: 1, fontFamily: FONTS.PERSIAN.MEDIUM, fontSize: 14 },
});
