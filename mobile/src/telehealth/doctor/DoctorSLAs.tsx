import { MAX_CONTAINER_WIDTH } from '@mirvela/core';
import type { DoctorSlaItem } from '@mirvela/data/src/telehealth/types';
import { Divider } from '@mirvela/ui/src/basics/Divider';
import { fixLegacyIconName } from '@mirvela/ui/src/icons/fixLegacyIconName';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Fragment } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

type Props = { items: DoctorSlaItem[]; style?: StyleProp<ViewStyle> };

/** Lists what the clinic promises about a visit. SLA means service-level agreement. */
export function DoctorSLAs({ items, style }: Props) {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  return (
    <View style={[styles.list, style]}>
      {items.map(({ icon, title, description }, index) => (
        <Fragment key={title}>
          {index > 0 && <Divider />}
          <View style={styles.row}>
            <View style={styles.circle}>
              <Icon name={fixLegacyIconName(icon)} color={tokens.PRIMARY.REGULAR} />
            </View>
            <View style={styles.texts}>
              <Text style={styles.title}>{title}</Text>
              <Text style={styles.description}>{description}</Text>
            </View>
          </View>
        </Fragment>
      ))}
    </View>
  );
}

const getStyles = themed(({ BACKGROUND, PRIMARY, TEXT }) =>
  StyleSheet.create({
    list: { width: '100%', maxWidth: MAX_CONTAINER_WIDTH, backgroundColor: BACKGROUND.WHITE },
    row: { flexDirection: 'row-reverse', alignItems: 'center', gap: 12, paddingVertical: 16 },
    circle: {
      alignItems: 'center',
      justifyContent: 'center',
      width: 40,
      height: 40,
      borderRadius: 20,
      backgroundColor: PRIMARY.LIGHT,
    },
    texts: { flex: 1, gap: 4 },
    title: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14 },
    description: { color: TEXT.REGULAR, fontSize: 14 },
  }),
);
