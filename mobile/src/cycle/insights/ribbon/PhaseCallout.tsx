import { Namespace, useLanguage } from '@mirvela/i18n';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { getPhaseColors } from '../rings/geometry';
import { CALLOUT_HEIGHT, type Callout } from './cycleGridLayout';

type Props = Pick<Callout, 'phase' | 'phaseLength' | 'side' | 'top'> & {
  left: number;
  width: number;
  /** The callouts appear one after the other, in the order of their index. */
  index: number;
  isCompact: boolean;
  /** 0 while all phases are on the ring, 1 when they have moved out of it. */
  separatePhasesProgress: SharedValue<number>;
};

export function PhaseCallout({
  phase,
  phaseLength,
  side,
  top,
  left,
  width,
  index,
  isCompact,
  separatePhasesProgress,
}: Props) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.ANALYSIS.RIBBON' });
  const startProgress = Math.min(0.08 + 0.1 * index, 0.38);
  const progressRange = Math.min(startProgress + 0.42, 1) - startProgress;
  const isLeft = side === 'left';
  const appearStyle = useAnimatedStyle(() => {
    const progress = Math.min(1, Math.max(0, (separatePhasesProgress.get() - startProgress) / progressRange));
    return { opacity: progress, transform: [{ translateX: (isLeft ? 8 : -8) * (1 - progress) }] };
  });
  // Normally, the text is close to the ring. If there is little space, align it with the edge of the card instead.
  const isLeftAligned = isLeft === isCompact;
  const alignment = [
    isLeftAligned ? styles.leftAligned : styles.rightAligned,
    isCompact && styles.sidePadding,
  ];
  return (
    <Animated.View testID="callout" style={[styles.callout, { top, left, width }, appearStyle]}>
      <View style={[styles.row, isLeft && styles.leftRow]}>
        {!isCompact && <View style={[styles.colorBar, { backgroundColor: getPhaseColors(tokens)[phase] }]} />}
        <Text
          numberOfLines={2}
          style={[styles.name, { color: tokens.TEXT.REGULAR }, alignment, isCompact && styles.compactName]}
        >
          {t(`PHASE.${phase}`)}
        </Text>
      </View>
      <Text style={[styles.days, alignment]}>{t('DAY_VALUE', { count: phaseLength })}</Text>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  callout: { position: 'absolute', height: CALLOUT_HEIGHT, justifyContent: 'center' },
  // The coloured bar is between the text and the ring. On the left side of the ring, `leftRow` reverses the order.
  row: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  leftRow: { flexDirection: 'row-reverse' },
  colorBar: { width: 18, height: 5, borderRadius: 3 },
  name: { flexShrink: 1, fontSize: 10, lineHeight: 16 },
  compactName: { flex: 1, fontSize: 9, lineHeight: 15 },
  sidePadding: { paddingHorizontal: 6 },
  rightAligned: { textAlign: 'right' },
  leftAligned: { textAlign: 'left' },
  days: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 13, lineHeight: 20 },
});
