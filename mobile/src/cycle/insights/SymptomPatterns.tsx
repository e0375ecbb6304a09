/*
 * Lists, for each cycle phase, the symptoms found to go with it, below a heading and a count of
 * logged days. Patterns and symptoms are drawn in the order they arrive, so any ranking has to be
 * done before they get here. The parent cuts each list to the limit and settles the badge colour,
 * then hands one symptom at a time to the row component, which only builds its texts.
 */
import { CyclePhase } from '@mirvela/data/src/cycle/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { fixLegacyIconName } from '@mirvela/ui/src/icons/fixLegacyIconName';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';
import type { PhasePattern, PhaseSymptom } from '../model/symptomPatterns';
import { getPhaseColors } from './rings/geometry';

type Props = {
  patterns: PhasePattern[];
  /** Maximum number of symptoms per phase. A note says how many more there are. */
  limit?: number;
};

export function SymptomPatterns({ patterns, limit: maxSymptomsPerPhase = 2 }: Props) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.ANALYSIS.PATTERNS' });
  const styles = getStyles(tokens);
  // The entry for Regular comes after the spread so that the grey token wins over any colour the
  // phase palette has for it.
  const colors = { ...getPhaseColors(tokens), [CyclePhase.Regular]: tokens.DEACTIVE.REGULAR };
  // An empty list renders nothing. The phase is the React key, so a phase may occur only once.
  // With the default limit, 5 symptoms give 2 rows and a note with count 3, while exactly 2 give
  // no note.
  return patterns.map(({ phase, totalDays, loggedDays, symptoms }, index) => (
    <View key={phase} style={index < patterns.length - 1 && styles.phase}>
      <View style={styles.heading}>
        <View style={[styles.dot, { backgroundColor: colors[phase] }]} />
        <Text style={styles.title}>{t(`PHASE.${phase}`)}</Text>
      </View>
      <Text style={styles.note}>{t('LOGGED_ON', { logged: loggedDays, total: totalDays })}</Text>
      {symptoms.slice(0, maxSymptomsPerPhase).map((symptom) => (
        <Symptom key={symptom.id} symptom={symptom} color={symptom.color || colors[phase]} />
      ))}
      {symptoms.length > maxSymptomsPerPhase && (
        <Text style={styles.more}>
          {t('MORE_SYMPTOMS', { count: symptoms.length - maxSymptomsPerPhase })}
        </Text>
      )}
    </View>
  ));
}

function Symptom({ symptom, color }: { symptom: PhaseSymptom; color: string }) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.ANALYSIS.PATTERNS' });
  const styles = getStyles(tokens);
  // A null rate selects the sentence without a multiple. The check is strict, so a rate of 0 would
  // still be shown as a number.
  const { icon, categoryKey, categoryTitle, title, days, cycleCount: cycles, relativeRate } = symptom;
  // An empty title falls through to the translated category too, because of the `||`. The second
  // key is the fallback for a category without its own text.
  const category = categoryTitle || t([`CATEGORY.${categoryKey}`, 'CATEGORY.other'] as never);
  return (
    <View style={styles.symptom}>
      <View style={[styles.badge, { backgroundColor: color }]}>
        {icon ? <Icon name={fixLegacyIconName(icon)} size={14} color={tokens.BACKGROUND.WHITE} /> : null}
      </View>
      <View style={styles.texts}>
        <Text numberOfLines={2} style={styles.label}>
          {t('SYMPTOM_LABEL', { category, value: title })}
        </Text>
        <Text style={styles.note}>
          {relativeRate === null
            ? t('ONLY_IN_PHASE', { days, cycles })
            : t('TIMES_MORE_IN_PHASE', { days, cycles, multiple: relativeRate })}
        </Text>
      </View>
    </View>
  );
}

/**
 * With `row-reverse` the first child, the dot or badge, sits on the right in a left-to-right
 * layout. `flex: 1` on the texts gives them the width left beside the badge, so long labels wrap.
 */
const getStyles = themed(({ TEXT }) =>
  StyleSheet.create({
    phase: { marginBottom: 22 },
    heading: { flexDirection: 'row-reverse', alignItems: 'center', gap: 8 },
    dot: { width: 8, height: 8, borderRadius: 4 },
    title: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 13, lineHeight: 22 },
    note: { fontSize: 11, lineHeight: 18, color: TEXT.REGULAR },
    symptom: { flexDirection: 'row-reverse', alignItems: 'center', gap: 10, marginTop: 12 },
    badge: { alignItems: 'center', justifyContent: 'center', width: 26, height: 26, borderRadius: 9 },
    texts: { flex: 1 },
    label: { fontSize: 13, lineHeight: 20 },
    more: { marginTop: 12, fontSize: 11, lineHeight: 18, color: TEXT.REGULAR },
  }),
);
