import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { TimeProgress, type TimeProgressHandle } from '@mirvela/ui/src/timers/TimeProgress';
import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';

/** The room at both sides of a bar. */
export const STORY_PROGRESS_BAR_GAP = 5;

type Props = {
  contextsLength: number;
  contextIndex: number;
  /** The bar that runs, in the story in front. All others stand still. */
  bar?: Ref<TimeProgressHandle>;
  onEnd: () => void;
};

/** A bar for each slide, the first at the right. */
export function StoryProgressBars({ contextsLength, contextIndex, bar, onEnd }: Props) {
  const { tokens } = useTheme();
  const styles = stylesOf(tokens);
  return (
    <View aria-hidden style={styles.row}>
      {Array.from({ length: contextsLength }, (_, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: bars are told by their place alone
        <View key={index} style={styles.cell}>
          {bar && index === contextIndex ? (
            <TimeProgress ref={bar} onEnd={onEnd} />
          ) : (
            <View style={[styles.bar, index < contextIndex && styles.full]} />
          )}
        </View>
      ))}
    </View>
  );
}

const stylesOf = themed(({ ON_COLOR }) =>
  StyleSheet.create({
    row: {
      position: 'absolute',
      top: 20,
      right: 16 - STORY_PROGRESS_BAR_GAP,
      left: 16 - STORY_PROGRESS_BAR_GAP,
      flexDirection: 'row-reverse',
    },
    cell: { flex: 1, paddingHorizontal: STORY_PROGRESS_BAR_GAP },
    bar: { height: 5, borderRadius: 5, backgroundColor: 'rgba(255, 255, 255, 0.4)' },
    full: { backgroundColor: ON_COLOR.REGULAR },
  }),
);
