import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import {
  type TimeProgressHandle as ProgressBarHandle,
  TimeProgress,
} from '@mirvela/ui/src/timers/TimeProgress';
import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';

/** The space on both sides of each bar, so the distance between two bars is twice as large. */
export const STORY_PROGRESS_BAR_GAP = 5;

type Props = {
  /** The number of slides. The server calls slides "contexts". */
  contextsLength: number;
  /** The index of the current slide. */
  contextIndex: number;
  /** A handle for the running bar. Only the current story has one: the bars of other stories don't move. */
  progressBarRef?: Ref<ProgressBarHandle>;
  onEnd: () => void;
};

/** One bar for each slide, from right to left. The bar of the current slide fills up and then calls `onEnd`. */
export function StoryProgressBars({
  contextsLength: slideCount,
  contextIndex: currentSlideIndex,
  progressBarRef,
  onEnd,
}: Props) {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  return (
    <View aria-hidden style={styles.row}>
      {Array.from({ length: slideCount }, (_, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a bar has no other id than its index
        <View key={index} style={styles.cell}>
          {progressBarRef && index === currentSlideIndex ? (
            <TimeProgress ref={progressBarRef} onEnd={onEnd} />
          ) : (
            <View style={[styles.bar, index < currentSlideIndex && styles.full]} />
          )}
        </View>
      ))}
    </View>
  );
}

const getStyles = themed(({ ON_COLOR }) =>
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
