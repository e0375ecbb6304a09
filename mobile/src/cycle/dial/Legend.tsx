/*
 * Renders a row of three phases and one bottom sheet that they share. A press logs the phase's
 * event, stores its position in the row and presents the sheet through a ref. The title, picture
 * and guide text are derived from that position on the next render, so the sheet needs no content
 * of its own per phase. A late period replaces the third phase.
 */
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Divider } from '@mirvela/ui/src/basics/Divider';
import { Press } from '@mirvela/ui/src/basics/Press';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { BottomSheet, type BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { SheetTitle } from '@mirvela/ui/src/sheets/SheetTitle';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Fragment, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Extension, Ovulation, Period, PMS } from './legendPictures';

/**
 * The keys serve three purposes: they select the entry here, the colour in `tokens.CYCLE` and the
 * translated name. A new phase needs all of them, plus a text for its guide.
 */
const PHASE_INFO = {
  PERIOD: { guide: 'PERIOD_GUIDE', Picture: Period, event: AnalyticsEvents.PeriodClick },
  OVULATION: { guide: 'OVULATION_GUIDE', Picture: Ovulation, event: AnalyticsEvents.OvulationClick },
  PMS: { guide: 'PMS_GUIDE', Picture: PMS, event: AnalyticsEvents.PMSClick },
  EXTENDED: { guide: 'EXTENDED_GUIDE', Picture: Extension, event: AnalyticsEvents.LatePeriodClick },
} as const;
type LegendPhase = keyof typeof PHASE_INFO;

/**
 * The row runs from right to left, so the first phase is on the right.
 */
const DEFAULT_PHASES: LegendPhase[] = ['PERIOD', 'OVULATION', 'PMS'];
/**
 * Has as many entries as the default list, so a stored position is valid in both.
 */
const LATE_CYCLE_PHASES: LegendPhase[] = ['PERIOD', 'OVULATION', 'EXTENDED'];

/** Lists the phases with their colours on the dial. Pressing a phase opens a sheet that explains it. */
export function Legend({ cycleExtended: isPeriodLate }: { cycleExtended: boolean }) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.HOME.LEGEND' });
  const sheetRef = useRef<BottomSheetHandle>(null);
  // Starts at 0, so the sheet has the period's content before anything is pressed.
  const [openPhaseIndex, setOpenPhaseIndex] = useState(0);
  const phases = isPeriodLate ? LATE_CYCLE_PHASES : DEFAULT_PHASES;
  // The position is stored, not the phase. If the period becomes late while the third phase is
  // open, the sheet changes from PMS to EXTENDED.
  const openPhase = phases[openPhaseIndex] ?? 'PERIOD';
  const { guide, Picture } = PHASE_INFO[openPhase];

  return (
    <View style={styles.row}>
      {phases.map((phase, index) => (
        <Fragment key={phase}>
          {index > 0 && <Divider vertical style={styles.divider} />}
          <Press
            fadeOnPress
            role="button"
            style={styles.item}
            onPress={() => {
              Analytics.logEvent(PHASE_INFO[phase].event);
              // Set before the sheet is presented, so that it shows the pressed phase and not the
              // previous one.
              setOpenPhaseIndex(index);
              sheetRef.current?.present();
            }}
          >
            <Icon name="InfoBlackFilled" size={15} color={tokens.CYCLE[phase].REGULAR} />
            <Text style={{ color: tokens.TEXT.REGULAR }}>{t(phase)}</Text>
          </Press>
        </Fragment>
      ))}
      <BottomSheet ref={sheetRef} closeable header={<SheetTitle size={16}>{t(openPhase)}</SheetTitle>}>
        <View style={styles.guide}>
          <Picture />
          <Text style={[styles.text, { color: tokens.TEXT.REGULAR }]}>{t(guide)}</Text>
        </View>
      </BottomSheet>
    </View>
  );
}

/**
 * The row wraps, so phases that don't fit on a narrow screen move to another line.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row-reverse',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'center',
    zIndex: 1,
  },
  divider: { alignSelf: 'center', height: 16 },
  item: {
    flexShrink: 1,
    flexDirection: 'row-reverse',
    alignItems: 'center',
    gap: 5,
    paddingHorizontal: 8,
    paddingVertical: 10,
  },
  guide: {
    alignItems: 'center',
    gap: 16,
    paddingHorizontal: PAGE.PADDING.HORIZONTAL,
    paddingBottom: 24,
  },
  text: { fontFamily: FONTS.PERSIAN.MEDIUM, fontSize: 14, lineHeight: 28 },
});
