import type { DoctorStatistics } from '@mirvela/data/src/telehealth/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Icon, type IconProps } from '@mirvela/ui/src/icons/Icon';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { roundRating } from '@mirvela/ui/src/values/Rating';
import { StyleSheet, View } from 'react-native';

type FigureProps = { icon: IconProps; label: string; value: string; note?: string };

function Figure({ icon, label, value, note }: FigureProps) {
  const styles = stylesOf(useTheme().tokens);
  return (
    <View style={styles.card}>
      <Icon size={24} {...icon} />
      <View style={styles.texts}>
        <Text style={styles.label}>{label}</Text>
        <View style={styles.values}>
          <Text style={styles.value}>{value}</Text>
          {note && <Text style={styles.label}>{note}</Text>}
        </View>
      </View>
    </View>
  );
}

/** What patients think of the doctor, and how many there were. */
export function DoctorDetailReview({ averageRating, commentCount, visitCount = 0 }: DoctorStatistics) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.DOCTOR_DETAIL.DOCTOR_DETAIL_REVIEW' });
  const { DOCTOR, PRIMARY, SEMANTIC } = useTheme().tokens;
  const rating = Number(averageRating);
  return (
    <View style={rows.row}>
      {rating > 0 ? (
        <Figure
          icon={{ name: 'Star', color: SEMANTIC.WARNING.REGULAR }}
          label={t('RATING')}
          value={String(roundRating(rating))}
          note={commentCount ? t('COMMENT', { commentCount }) : undefined}
        />
      ) : (
        <Figure
          icon={{ name: 'ThreeStarsOutlined', noFill: true, color: PRIMARY.REGULAR }}
          label={t('RATING')}
          value={t('NEW_DOCTOR')}
        />
      )}
      <Figure
        icon={{ name: 'Stethoscope', color: DOCTOR.DARK }}
        label={t('VISIT')}
        value={String(visitCount)}
      />
    </View>
  );
}

const rows = StyleSheet.create({ row: { flexDirection: 'row-reverse', gap: 8 } });

const stylesOf = themed(({ BACKGROUND, TEXT }) =>
  StyleSheet.create({
    card: {
      flex: 1,
      flexDirection: 'row-reverse',
      alignItems: 'center',
      gap: 8,
      padding: 12,
      borderRadius: 12,
      backgroundColor: BACKGROUND.WHITE,
    },
    texts: { flex: 1, gap: 2 },
    label: { color: TEXT.REGULAR, fontSize: 12 },
    values: { flexDirection: 'row-reverse', flexWrap: 'wrap', alignItems: 'center', gap: 4 },
    value: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14 },
  }),
);
