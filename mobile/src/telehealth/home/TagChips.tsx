import { isIos, isWeb } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';

/** The most topics that say it all: after more of them an "etc." follows. */
const ENOUGH = 5;

/** What a topic is about. */
export function TagChips({ tagItems }: { tagItems?: string[] }) {
  const { t } = useLanguage(Namespace.SharedComponents, { keyPrefix: 'COMPONENTS.TELEHEALTH.TAG_CHIPS' });
  const styles = stylesOf(useTheme().tokens);
  if (!tagItems) return null;
  return (
    <View style={styles.row}>
      {tagItems.map((tag) => (
        <View key={tag} style={styles.chip}>
          <Text style={styles.text}>{tag}</Text>
        </View>
      ))}
      {tagItems.length > ENOUGH && <Text style={styles.text}>{t('ETC')}</Text>}
    </View>
  );
}

const HEIGHT = isWeb ? 26 : 24;

const stylesOf = themed(({ BACKGROUND, TEXT }) =>
  StyleSheet.create({
    row: { flexDirection: 'row-reverse', flexWrap: 'wrap', alignItems: 'center', gap: 8, marginVertical: 12 },
    chip: {
      justifyContent: 'center',
      minHeight: isIos ? undefined : HEIGHT,
      paddingHorizontal: 8,
      borderRadius: 4,
      backgroundColor: BACKGROUND.LIGHT,
    },
    text: { color: TEXT.REGULAR, fontFamily: FONTS.PERSIAN.MEDIUM, fontSize: 12 },
  }),
);
