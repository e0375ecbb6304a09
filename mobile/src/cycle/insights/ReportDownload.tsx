/*
 * Shows a card that requests the PDF report and then downloads it. A press starts the mutation,
 * its callback receives the address of the file, and `download` fetches it. The loading state of
 * the mutation locks the card and swaps the download icon for a spinner.
 */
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

/** Downloads a PDF report about the user's cycles, for example to show it to a doctor. */
export function ReportDownload() {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.ANALYSIS' });
  // Runs with the response of the request that `downloadReport` starts.
  const reportMutation = useAnalysisPDFMutation(async ({ data }) => {
    // Renamed because a local `download` would hide the imported function that is called below.
    const { download: reportUrl } = data;
    // Returns before the event is logged, so `DownloadAnalyzeReport` counts only responses with an
    // address. It is logged before the download ends, so failed downloads count as well.
    if (!reportUrl) return Toast.show({ text: t('PDF_ERROR_MESSAGE') });
    Analytics.logEvent(AnalyticsEvents.DownloadAnalyzeReport);
    // Show an error if the download has failed. Otherwise the user would wait for a file that never arrives.
    if (!(await download(reportUrl))) Toast.show({ text: getErrorText('ERR_BAD_RESPONSE') });
  });
  // Logs the press itself, whatever becomes of the request.
  const downloadReport = () => {
    Analytics.logEvent(AnalyticsEvents.AnalysisDownloadReportClick);
    reportMutation.mutate();
  };
  const cardStyle = useCardStyle();
  // Without a handler during loading, a second press can't start another request. `aria-busy`
  // tells screen readers about the wait that the spinner shows.
  return (
    <Press
      fadeOnPress
      role="button"
      aria-busy={reportMutation.isLoading}
      onPress={reportMutation.isLoading ? undefined : downloadReport}
      style={[cardStyle, styles.card]}
    >
      <Icon name="PdfIcon24Dp" color={tokens.PRIMARY.REGULAR} />
      <Text style={styles.label}>{t('REPORT_DOWNLOAD')}</Text>
      {reportMutation.isLoading ? (
        <Spinner hasNoMargin size={24} color={tokens.PRIMARY.REGULAR} />
      ) : (
        <Icon name="Download" color={tokens.PRIMARY.REGULAR} />
      )}
    </Press>
  );
}

/**
 * The label takes the free width, which keeps the two icons at opposite ends of the card.
 */
const styles = StyleSheet.create({
  card: { flexDirection: 'row-reverse', alignItems: 'center', gap: 12, padding: 16 },
  label: { flex: 1, fontFamily: FONTS.PERSIAN.MEDIUM, fontSize: 14 },
});
