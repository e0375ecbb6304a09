/*
 * Displays one symptom with a coloured badge, its title and the number of days. The same badge
 * goes into one of two layouts: a compact tile, as on the analysis page, or a full row, as in the
 * complete list. Both read the same symptom data, but only the row names the group.
 */
import type { AnalysisReport } from '@mirvela/data/src/cycle/analysis';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { fixLegacyIconName } from '@mirvela/ui/src/icons/fixLegacyIconName';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';

/** A symptom from the analysis report. */
export type FrequentSymptomData = NonNullable<
  AnalysisReport['repetitiveSymptoms'][number]['choices']
>[number] & {
  /** The name of the symptom group. */
  parentName: string;
};

/**
 * `compact` defaults to false, so a caller that passes only the symptom gets the full row.
 */
type Props = {
  symptom: FrequentSymptomData;
  /** Uses less space and hides the name of the group. */
  compact?: boolean;
};

export function FrequentSymptom({ symptom, compact = false }: Props) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.ANALYSIS.FREQUENT_SYMPTOM' });
  const styles = getStyles(tokens);
  // `count` and `parentName` are renamed to say what they hold here: a number of days and the name
  // of the group.
  const { icon, color, name, info, count: dayCount, parentName: groupName } = symptom;
  // `||` rather than `??`, so an empty title also falls back to the name.
  const title = info?.title || name;
  // Without an icon the coloured square remains, which keeps the titles aligned. The condition
  // ends in `null` because an empty icon name used with `&&` would put a string directly into a
  // `View`, and React Native accepts text only inside `Text`.
  const badge = (
    <View style={[compact ? styles.smallBadge : styles.badge, { backgroundColor: color }]}>
      {icon ? (
        <Icon name={fixLegacyIconName(icon)} size={compact ? 18 : 20} color={tokens.ON_COLOR.REGULAR} />
      ) : null}
    </View>
  );
  // The days follow the title as one line of text, such as 5 and the word for day. The comparison
  // with `undefined` keeps a count of 0 visible; only a missing count is left out.
  if (compact)
    return (
      <View style={styles.tile}>
        {badge}
        <View style={styles.texts}>
          <Text numberOfLines={1} style={styles.smallTitle}>
            {title}
          </Text>
          {dayCount !== undefined && <Text style={styles.note}>{`${dayCount} ${t('DAY')}`}</Text>}
        </View>
      </View>
    );
  // The texts take the free width and are cut after one line, so the box with the days keeps its
  // place at the end of the row.
  return (
    <View style={styles.row}>
      {badge}
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.title}>
          {title}
        </Text>
        <Text numberOfLines={1} style={styles.note}>
          {groupName}
        </Text>
      </View>
      {dayCount !== undefined && (
        <View style={styles.days}>
          <Text style={styles.count}>{dayCount}</Text>
          <Text style={styles.unit}>{t('DAY')}</Text>
        </View>
      )}
    </View>
  );
}

/**
 * Only the note and the box with the days take colours from the theme here. The badge colour
 * belongs to the symptom and is therefore set inline. The icon leaves 8 pixels on each side of the
 * small badge (34 - 18) and 10 in the large one (40 - 20).
 */
const getStyles = themed(({ BACKGROUND, TEXT }) =>
  StyleSheet.create({
    tile: { flexDirection: 'row-reverse', alignItems: 'center', gap: 12, paddingVertical: 10 },
    row: { flexDirection: 'row-reverse', alignItems: 'center', gap: 12, width: '100%' },
    smallBadge: { alignItems: 'center', justifyContent: 'center', width: 34, height: 34, borderRadius: 12 },
    badge: { alignItems: 'center', justifyContent: 'center', width: 40, height: 40, borderRadius: 14 },
    texts: { flex: 1 },
    smallTitle: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 12, lineHeight: 20 },
    title: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14, lineHeight: 22 },
    note: { fontSize: 11, lineHeight: 18, color: TEXT.REGULAR },
    days: {
      flexDirection: 'row-reverse',
      alignItems: 'baseline',
      gap: 4,
      paddingHorizontal: 10,
      paddingVertical: 4,
      borderRadius: 10,
      backgroundColor: BACKGROUND.LIGHTER,
    },
    count: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 17 },
    unit: { fontSize: 11 },
  }),
);
