/*
 * Draws a list of strings as a wrapping row of small labels and ends a long list with an extra
 * text.
 */
import { isIos, isWeb } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';

/** If there are more tags than this, the text "etc." is added. All tags stay visible nevertheless. */
const MAX_TAGS_WITHOUT_ETC = 5;

export function TagChips({ tagItems: tags }: { tagItems?: string[] }) {
  const { t } = useLanguage(Namespace.SharedComponents, { keyPrefix: 'COMPONENTS.TELEHEALTH.TAG_CHIPS' });
  const styles = getStyles(useTheme().tokens);
  // Only a missing list draws nothing. An empty array still draws the row with its vertical
  // margins. The hooks stay above this return because React needs the same hooks on every render.
  if (!tags) return null;
  // Each tag's text is also its key, so tags must be unique. Six tags give six chips plus the
  // extra text, five give just the chips.
  return (
    <View style={styles.row}>
      {tags.map((tag) => (
        <View key={tag} style={styles.chip}>
          <Text style={styles.text}>{tag}</Text>
        </View>
      ))}
      {tags.length > MAX_TAGS_WITHOUT_ETC && <Text style={styles.text}>{t('ETC')}</Text>}
    </View>
  );
}

const CHIP_HEIGHT = isWeb ? 26 : 24;

/**
 * On iOS the chip has no minimum height, so the text alone sets it.
 */
const getStyles = themed(({ BACKGROUND, TEXT }) =>
  StyleSheet.create({
    row: { flexDirection: 'row-reverse', flexWrap: 'wrap', alignItems: 'center', gap: 8, marginVertical: 12 },
    chip: {
      justifyContent: 'center',
      minHeight: isIos ? undefined : CHIP_HEIGHT,
      paddingHorizontal: 8,
      borderRadius: 4,
      backgroundColor: BACKGROUND.LIGHT,
    },
    text: { color: TEXT.REGULAR, fontFamily: FONTS.PERSIAN.MEDIUM, fontSize: 12 },
  }),
);
