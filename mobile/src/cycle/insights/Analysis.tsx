/*
 * Builds the analysis page from one call of `useAnalysisData`, whose result also feeds the
 * loading, error and retry state of the page. `Analysis` shows each section by its own condition
 * and spreads the data into `Overview` and `Symptoms`, which pick what they need. Scrolling runs
 * the other way: the page stores its offset in a ref, and the cycle ribbon calls back through
 * `onReveal` to have a hidden part scrolled into view.
 */
import { Date, toIsoDate } from '@mirvela/date';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { goTo, PAGES } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Button } from '@mirvela/ui/src/basics/Button';
import { EmptyState } from '@mirvela/ui/src/basics/EmptyState';
import { Header } from '@mirvela/ui/src/header/Header';
import { Page } from '@mirvela/ui/src/page/Page';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { type ReactNode, useRef } from 'react';
import { type ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import type { DerivedCycle } from '../model/history';
import { CycleSummary } from './CycleSummary';
import { FrequentSymptom } from './FrequentSymptom';
import { ReportDownload } from './ReportDownload';
import { CycleRibbon } from './ribbon/CycleRibbon';
import { SymptomPatterns } from './SymptomPatterns';
import { useAnalysisData } from './useAnalysisData';
import { useCardStyle } from './useCardStyle';

/** If there are more symptoms, a button opens the page `FrequentSymptoms`, which lists them all. */
const MAX_FREQUENT_SYMPTOMS = 6;

/**
 * Keys passed to `t` are relative to `SCREENS.ANALYSIS`. `Analysis`, `Overview` and `Symptoms`
 * share this hook so that the prefix stands in one place.
 */
const useTexts = () => useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.ANALYSIS' });

/**
 * The sections aren't alternatives in the markup. Which of them appear together depends only on
 * the flags and the cycle list from `useAnalysisData`.
 */
export function Analysis() {
  const { t } = useTexts();
  const { height } = useWindowDimensions();
  const analysis = useAnalysisData();
  const scrollView = useRef<ScrollView>(null);
  // A ref instead of state, because the offset changes on each scroll event and nothing on the
  // page has to render again for it.
  const scrollOffset = useRef(0);

  // `bottom` is compared with the window height, so it must be measured from the top of the
  // window, not of the scrolled content. The last 36 pixels count as hidden. With a height of 800,
  // an offset of 200 and a `bottom` of 900, 136 pixels are hidden and the page scrolls to 200 +
  // 136 + 16 = 352. Up to a `bottom` of 764 nothing moves.
  const scrollIntoView = (bottom: number, animated: boolean) => {
    const hiddenHeight = bottom - (height - 36);
    if (hiddenHeight > 0)
      scrollView.current?.scrollTo({ y: scrollOffset.current + hiddenHeight + 16, animated });
  };

  return (
    <Page
      ref={scrollView}
      isScrollable
      header={<Header title={t('TITLE')} />}
      isLoading={analysis.isLoading}
      isError={analysis.errorMessage !== undefined}
      errorMessage={analysis.errorMessage}
      onRetry={analysis.retry}
      isUnderConstruction={analysis.isUnderConstruction}
      onScroll={({ nativeEvent }) => {
        // `scrollTo` takes an absolute position, so `scrollIntoView` needs the current offset to
        // add the hidden height to.
        scrollOffset.current = nativeEvent.contentOffset.y;
      }}
      style={styles.page}
    >
      {analysis.hasReport && <ReportDownload />}
      {analysis.cycles.length > 0 && <Overview {...analysis} onReveal={scrollIntoView} />}
      {analysis.isEmpty && (
        <View style={styles.empty}>
          <View>
            <EmptyState text={t('EMPTY_STATE')} />
          </View>
          <Button
            type="outlined"
            size="large"
            label={t('START_TRACKING')}
            style={styles.start}
            onPress={() => goTo(PAGES.EDIT_CALENDAR.COMPONENT, { isStartPeriod: true })}
          />
        </View>
      )}
      {analysis.hasSymptoms && <Symptoms {...analysis} />}
    </Page>
  );
}

/**
 * Derived from the hook, so the props of the sections below follow when its result changes.
 */
type AnalysisData = ReturnType<typeof useAnalysisData>;

/**
 * Rendered only if there is at least one cycle. The summary and the ribbon get the same `cycles`
 * result from the page, and `onReveal` is handed on to the ribbon unchanged.
 */
function Overview({
  stats,
  cycles,
  reportCycles,
  onReveal,
}: Pick<AnalysisData, 'stats' | 'cycles' | 'reportCycles'> & {
  onReveal: (bottom: number, animated: boolean) => void;
}) {
  const { t } = useTexts();
  // Opens the calendar without `isStartPeriod`, unlike the button of the empty state, which passes
  // it.
  const editPeriod = () => {
    Analytics.logEvent(AnalyticsEvents.AnalysisEditPeriodClick);
    goTo(PAGES.EDIT_CALENDAR.COMPONENT);
  };
  // Only reports the press to analytics. `dayCount` is sent as `cycle_length`.
  const logCyclePress = ({ startDate, endDate, dayCount, periodLength }: DerivedCycle) =>
    Analytics.logEvent(AnalyticsEvents.AnalysisCycleClick, {
      cycle_start: startDate,
      cycle_end: endDate,
      cycle_length: dayCount,
      period_length: periodLength,
    });
  // `useCardStyle` is a hook, so no early return may come before this line. The card adds only
  // vertical padding here; the summary has its own horizontal padding, which the ribbon doesn't
  // get.
  return (
    <View style={[useCardStyle(), styles.overview]}>
      <View style={styles.summary}>
        <CycleSummary
          stats={stats}
          action={
            <Button
              type="text"
              label={t('EDIT_PERIOD')}
              rightIcon={{ name: 'CycleBorder', size: 18 }}
              onPress={editPeriod}
            />
          }
        />
      </View>
      <CycleRibbon
        cycles={cycles}
        reportCycles={reportCycles}
        onReveal={onReveal}
        onCyclePress={logCyclePress}
      />
    </View>
  );
}

/**
 * Shows two cards, each with a text in place of an empty list. With 6 frequent symptoms all are
 * shown and there is no button; with 7 the first 6 are shown and the button appears. The list keys
 * join group name and value, so equal values in different groups don't clash.
 */
function Symptoms({ frequentSymptoms, patterns }: Pick<AnalysisData, 'frequentSymptoms' | 'patterns'>) {
  const { tokens } = useTheme();
  const { t } = useTexts();
  // Both cards share this array. `styles.card` comes last, so its padding wins over the same
  // properties in the common card style.
  const cardStyle = [useCardStyle(), styles.card];
  const openSymptomLog = () => {
    Analytics.logEvent(AnalyticsEvents.AddSymptomStart, { source: 'analysis' });
    goTo(PAGES.ADD_SYMPTOMS.COMPONENT, { date: toIsoDate(Date()) });
  };
  // The page receives no symptoms from here; it runs the analysis query itself.
  const openFrequentSymptoms = () => {
    Analytics.logEvent(AnalyticsEvents.FrequentSymptomsClick, { source: 'analysis' });
    goTo(PAGES.FREQUENT_SYMPTOMS.COMPONENT);
  };
  return (
    <>
      <View>
        <Heading text={t('MY_FREQUENT_SYMPTOMS')} hint={t('FREQUENT_SYMPTOMS_HINT')}>
          <Button
            type="text"
            label={t('LOG_SYMPTOMS')}
            rightIcon={{ name: 'AddCircle1', size: 18 }}
            onPress={openSymptomLog}
          />
        </Heading>
        <View style={cardStyle}>
          {frequentSymptoms.length > 0 ? (
            frequentSymptoms
              .slice(0, MAX_FREQUENT_SYMPTOMS)
              .map((symptom) => (
                <FrequentSymptom key={`${symptom.parentName} ${symptom.value}`} compact symptom={symptom} />
              ))
          ) : (
            <EmptyState size="small" text={t('NO_FREQUENT_SYMPTOMS')} />
          )}
          {frequentSymptoms.length > MAX_FREQUENT_SYMPTOMS && (
            <Button
              type="text"
              label={t('SHOW_ALL')}
              leftIcon={{ name: 'ArrowBack', size: 20, color: tokens.PRIMARY.REGULAR }}
              onPress={openFrequentSymptoms}
            />
          )}
        </View>
      </View>
      <View style={styles.patterns}>
        <Heading text={t('SYMPTOM_PATTERNS')} hint={t('SYMPTOM_PATTERNS_HINT')} />
        <View style={cardStyle}>
          {patterns.length ? (
            <SymptomPatterns patterns={patterns} />
          ) : (
            <Text style={styles.none}>{t('NO_PHASE_PATTERN')}</Text>
          )}
        </View>
      </View>
    </>
  );
}

/**
 * `children` share the row with the title, which takes the width they leave. The hint stands below
 * that row at full width.
 */
function Heading({ text, hint, children }: { text: string; hint: string; children?: ReactNode }) {
  const { tokens } = useTheme();
  return (
    <View style={styles.heading}>
      <View style={styles.headingRow}>
        <Text role="heading" aria-level={2} style={styles.title}>
          {text}
        </Text>
        {children}
      </View>
      <Text style={[styles.hint, { color: tokens.TEXT.REGULAR }]}>{hint}</Text>
    </View>
  );
}

/**
 * `row-reverse` places the first child, the title, on the right in a left-to-right layout. `flex:
 * 1` lets a long title wrap instead of pushing the button out of the row.
 */
const styles = StyleSheet.create({
  page: { gap: 16, paddingTop: 16, paddingBottom: 32 },
  empty: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 24 },
  start: { minWidth: 180 },
  overview: { gap: 12, paddingVertical: 16 },
  summary: { paddingHorizontal: 16 },
  card: { paddingHorizontal: 16, paddingVertical: 12 },
  patterns: { marginTop: 8 },
  heading: { marginBottom: 12 },
  headingRow: { flexDirection: 'row-reverse', alignItems: 'center', gap: 12 },
  title: { flex: 1, fontFamily: FONTS.PERSIAN.BOLD, fontSize: 15, lineHeight: 26 },
  hint: { fontSize: 12, lineHeight: 20 },
  none: { fontSize: 13, lineHeight: 24, textAlign: 'center' },
});
