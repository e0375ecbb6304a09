/*
 * Gives the delivery sections a common frame: a heading row with icon and title, the content
 * below, and the page's horizontal padding. `onLayout` sits on the outer view, so the reported
 * size covers heading and content.
 */
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import type { IconName } from '@mirvela/ui/src/icons/names';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import type { ReactNode } from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';

type Props = Pick<ViewProps, 'onLayout'> & { icon: IconName; title: string; children: ReactNode };

export const ShipmentSection = ({ icon, title, onLayout, children }: Props) => (
  <View style={styles.section} onLayout={onLayout}>
    <View style={styles.heading}>
      <Icon name={icon} />
      <Text role="heading" aria-level={2} style={styles.title}>
        {title}
      </Text>
    </View>
    {children}
  </View>
);

/**
 * `flexShrink` lets a long title wrap within the row instead of pushing past its edge.
 */
const styles = StyleSheet.create({
  section: { gap: 12, paddingHorizontal: PAGE.PADDING.HORIZONTAL },
  heading: { flexDirection: 'row-reverse', alignItems: 'center', gap: 8 },
  title: { flexShrink: 1, fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14 },
});
