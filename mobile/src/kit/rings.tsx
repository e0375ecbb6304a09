import { CyclePhase } from '@mirvela/data/src/cycle/types';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Slider } from '@mirvela/ui/src/choice/Slider';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSharedValue } from 'react-native-reanimated';
import { CycleRing } from '../cycle/insights/rings/CycleRing';
import { ExplodedCycleRing } from '../cycle/insights/rings/ExplodedCycleRing';
import type { PhaseRun } from '../cycle/model/history';
import { Board } from './Board';

const LENGTHS = Array.from({ length: 60 }, (_, index) => index + 1);

/** The phases of a cycle of any length, as far as they fit into it. */
function runsOf(days: number): PhaseRun[] {
  const wanted = [
    { phase: CyclePhase.Period, end: 5 },
    { phase: CyclePhase.Regular, end: days - 17 },
    { phase: CyclePhase.Ovulation, end: days - 12 },
    { phase: CyclePhase.Regular, end: days - 5 },
    { phase: CyclePhase.PMS, end: days },
  ];
  let passed = 0;
  return wanted.flatMap(({ phase, end }) => {
    const length = Math.min(end, days) - passed;
    if (length <= 0) return [];
    passed += length;
    return [{ phase, length }];
  });
}

function Rings() {
  const [days, setDays] = useState(28);
  const progress = useSharedValue(0);
  const [kept, keep] = useState(0);
  return (
    <Board title="Rings">
      <View style={styles.large}>
        <ExplodedCycleRing
          cycleLength={days}
          runs={runsOf(days)}
          size={148}
          progress={progress}
          unitLabel="روز"
        />
      </View>
      <Slider
        aria-label="progress"
        value={kept}
        onValueChange={(value) => progress.set(value)}
        onSlidingComplete={keep}
      />
      <View style={styles.row}>
        <Button label="shorter" disabled={days === 1} onPress={() => setDays(days - 1)} />
        <Button label="longer" disabled={days === 60} onPress={() => setDays(days + 1)} />
      </View>
      <View style={styles.row}>
        {LENGTHS.map((length) => (
          <CycleRing
            key={length}
            cycleLength={length}
            runs={runsOf(length)}
            accessibilityLabel={`${length} days`}
            unitLabel="روز"
            dimmed={length % 10 === 0}
          />
        ))}
      </View>
    </Board>
  );
}

/** Cycles of 1 to 60 days, and one that can be taken apart by hand. */
export default function RingsPart() {
  return (
    <ThemeProvider>
      <Rings />
    </ThemeProvider>
  );
}

const styles = StyleSheet.create({
  large: { alignItems: 'center', padding: 36 },
  row: { flexDirection: 'row-reverse', flexWrap: 'wrap', justifyContent: 'center', gap: 12 },
});
