import type { TelehealthDoctorDetail } from '@mirvela/data/src/telehealth/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Icon, type IconProps } from '@mirvela/ui/src/icons/Icon';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { roundRating } from '@mirvela/ui/src/values/Rating';
import { StyleSheet, View } from 'react-native';

type StatisticProps = { icon: IconProps; label: string; value: string; note?: string };

function Statistic({ icon, label, value, note }: StatisticProps) {
  const styles = getStyles(useTheme().tokens);
  return (
    <View style={styles.card}>
      <Icon size={24} {...icon} />
      <View style={styles.texts}>
        <Text style={styles.label}>{label}</Text>
        <View style={styles.valueRow}>
          <Text style={styles.value}>{value}</Text>
          {note && <Text style={styles.label}>{note}</Text>}
        </View>
      </View>
    </View>
  );
}

/** A row with the doctor's average rating and number of visits. A doctor without ratings is marked as new. */
export function DoctorDetailReview({ statistics = {} }: Pick<TelehealthDoctorDetail, 'statistics'>) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.DOCTOR_DETAIL.DOCTOR_DETAIL_REVIEW' });
  const { DOCTOR, PRIMARY, SEMANTIC } = useTheme().tokens;
  const { averageRating, commentCount, visitCount = 0 } = statistics;
  const rating = Number(averageRating);
  return (
    <View style={rowStyles.row}>
      {rating > 0 ? (
        <Statistic
          icon={{ name: 'Star', color: SEMANTIC.WARNING.REGULAR }}
          label={t('RATING')}
          value={String(roundRating(rating))}
          note={commentCount ? t('COMMENT', { commentCount }) : undefined}
        />
      ) : (
        <Statistic
          icon={{ name: 'ThreeStarsOutlined', noFill: true, color: PRIMARY.REGULAR }}
          label={t('RATING')}
          value={t('NEW_DOCTOR')}
        />
      )}
      <Statistic
        icon={{ name: 'Stethoscope', color: DOCTOR.DARK }}
        label={t('VISIT')}
        value={String(visitCount)}
      />
    </View>
  );
}

const rowStyles = StyleSheet.create({ row: { flexDirection: 'row-reverse', gap: 8 } });

const getStyles = themed(({ BACKGROUND, TEXT }) =>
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
    valueRow: { flexDirection: 'row-reverse', flexWrap: 'wrap', alignItems: 'center', gap: 4 },
    value: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14 },
  }),
);
