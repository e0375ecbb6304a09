/*
 * Shows a cycle's length as a number with its unit, above a strip with one coloured bar per phase,
 * in a square as large as the ring it stands in for.
 */
import { CyclePhase } from '@mirvela/data/src/cycle/types';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { getPhaseColors } from '../rings/geometry';

type Props = { cycleLength: number; size: number; unitLabel: string };

/** Replaces the ring in its cell while the ring is shown in the details panel. */
export const CycleOriginTile = memo(function CycleOriginTile({ cycleLength, size, unitLabel }: Props) {
  const { tokens } = useTheme();
  const colors = getPhaseColors(tokens);
  // Text sizes and strip width are relative to a tile of 82. A size of 41 gives 0.5, so the number
  // is set at 9 and the strip is 30 wide.
  const scale = size / 82;
  // The upward shift of 11 and the strip's bottom offset aren't scaled, so they weigh more in a
  // small tile.
  return (
    <View style={[styles.tile, { width: size, height: size }]}>
      <View style={{ transform: [{ translateY: -11 }] }}>
        <Text style={[styles.days, { fontSize: 18 * scale, lineHeight: 24 * scale }]}>{cycleLength}</Text>
        <Text
          style={[styles.unit, { fontSize: 9 * scale, lineHeight: 13 * scale, color: tokens.TEXT.REGULAR }]}
        >
          {unitLabel}
        </Text>
      </View>
      <View style={[styles.strip, { width: 60 * scale }]}>
        {Object.values(CyclePhase).map((phase) => (
          <View key={phase} style={[styles.bar, { backgroundColor: colors[phase] }]} />
        ))}
      </View>
    </View>
  );
});

/**
 * The bars share the strip's width equally after the gaps, whatever the number of phases.
 */
const styles = StyleSheet.create({
  tile: { alignItems: 'center', justifyContent: 'center' },
  days: { fontFamily: FONTS.PERSIAN.BOLD, textAlign: 'center' },
  unit: { textAlign: 'center' },
  strip: { position: 'absolute', bottom: 12, flexDirection: 'row-reverse', gap: 3 },
  bar: { flex: 1, height: 5, borderRadius: 3 },
});
