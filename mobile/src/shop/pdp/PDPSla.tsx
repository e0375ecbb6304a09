import { Image } from '@mirvela/ui/src/media/Image';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ProductPageData } from './productContent';

/** The shop's guarantees for a product ("service level agreement"), such as the right to return it. */
export const PDPSla = memo(function PDPSla({
  items: guarantees,
}: {
  items?: ProductPageData['policyCards'];
}) {
  const styles = getStyles(useTheme().tokens);
  if (!guarantees?.length) return null;
  return (
    <View style={styles.cards}>
      {guarantees.map(({ key, title, description, icon }) => (
        <View key={key} style={styles.card}>
          <View style={styles.heading}>
            {!!icon && <Image alt="" source={icon} width={20} height={20} backgroundColor="transparent" />}
            <Text style={styles.title}>{title}</Text>
          </View>
          {!!description && <Text style={styles.description}>{description}</Text>}
        </View>
      ))}
    </View>
  );
});

const getStyles = themed(({ BORDER }) =>
  StyleSheet.create({
    cards: { gap: 8, marginHorizontal: 16 },
    card: { gap: 12, padding: 16, borderWidth: 1, borderColor: BORDER.LIGHTER, borderRadius: 16 },
    heading: { flexDirection: 'row-reverse', alignItems: 'center', gap: 8 },
    title: { flexShrink: 1, fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14, lineHeight: 24 },
    description: { fontSize: 12, lineHeight: 20 },
  }),
);
