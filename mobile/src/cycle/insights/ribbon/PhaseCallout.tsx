import { Namespace, useLanguage } from '@mirvela/i18n';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { phaseColors } from '../rings/geometry';
import { CALLOUT_HEIGHT, type Callout } from './ribbonLayout';

type Props = Pick<Callout, 'phase' | 'length' | 'side' | 'top'> & {
  left: number;
  width: number;
  /** Its place among the callouts, which appear one after the other. */
  index: number;
  isCompact: boolean;
  explode: SharedValue<number>;
};

/** Names a phase beside the opened ring, with its days. */
export function PhaseCallout({ phase, length, side, top, left, width, index, isCompact, explode }: Props) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.ANALYSIS.RIBBON' });
  const start = Math.min(0.08 + 0.1 * index, 0.38);
  const duration = Math.min(start + 0.42, 1) - start;
  const isLeft = side === 'left';
  const appearing = useAnimatedStyle(() => {
    const share = Math.min(1, Math.max(0, (explode.get() - start) / duration));
    return { opacity: share, transform: [{ translateX: (isLeft ? 8 : -8) * (1 - share) }] };
  });
  // Where there is little room, all stands along the card's edge, as far from the ring as can be.
  const isAtLeft = isLeft === isCompact;
  const aligned = [isAtLeft ? styles.toLeft : styles.toRight, isCompact && styles.edge];
  return (
    <Animated.View testID="callout" style={[styles.callout, { top, left, width }, appearing]}>
      <View style={[styles.row, isLeft && styles.leftRow]}>
        {!isCompact && <View style={[styles.swatch, { backgroundColor: phaseColors(tokens)[phase] }]} />}
        <Text
          numberOfLines={2}
          style={[styles.name, { color: tokens.TEXT.REGULAR }, aligned, isCompact && styles.compactName]}
        >
          {t(`PHASE.${phase}`)}
        </Text>
      </View>
      <Text style={[styles.days, aligned]}>{t('DAY_VALUE', { count: length })}</Text>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  callout: { position: 'absolute', height: CALLOUT_HEIGHT, justifyContent: 'center' },
  // The swatch stands beside the ring.
  row: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  leftRow: { flexDirection: 'row-reverse' },
  swatch: { width: 18, height: 5, borderRadius: 3 },
  name: { flexShrink: 1, fontSize: 10, lineHeight: 16 },
  compactName: { flex: 1, fontSize: 9, lineHeight: 15 },
  edge: { paddingHorizontal: 6 },
  toRight: { textAlign: 'right' },
  toLeft: { textAlign: 'left' },
  days: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 13, lineHeight: 20 },
});
