import { Namespace, useLanguage } from '@mirvela/i18n';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';

/** Shows the doctor's tags: the health topics that patients can ask about. */
export function DoctorDetailTags({ tagNames }: { tagNames: string[] }) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.DOCTOR_DETAIL.DOCTOR_DETAIL_TAGS' });
  const styles = getStyles(useTheme().tokens);
  return (
    <View style={styles.section}>
      <Text role="heading" aria-level={2} style={styles.title}>
        {t('TITLE')}
      </Text>
      <View style={styles.tags}>
        {tagNames.map((tag) => (
          <View key={tag} style={styles.tag}>
            <Text style={styles.tagText}>{tag}</Text>
          </View>
        ))}
      </View>
    </View>
  );
}

const getStyles = themed(({ BACKGROUND }) =>
  StyleSheet.create({
    section: { gap: 16, paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingVertical: 16 },
    title: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14 },
    tags: { flexDirection: 'row-reverse', flexWrap: 'wrap', gap: 8 },
    tag: {
      justifyContent: 'center',
      minHeight: 28,
      paddingHorizontal: 12,
      borderRadius: 14,
      backgroundColor: BACKGROUND.LIGHTER,
    },
    tagText: { fontSize: 12 },
  }),
);
