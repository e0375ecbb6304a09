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
  /**
   * The index of the current slide. Only its bar can then move: the bars before it are full, and those after it are
   * empty. Without this, the caller moves each bar through its handle.
   */
  contextIndex?: number;
  /** The time in which a bar fills up, in milliseconds. */
  duration?: number;
  /** Called when a bar is full. */
  onEnd?: () => void;
  /** Returns the ref for the handle of a bar that can move. Without this, no bar moves. */
  setProgressRef?: (slideIndex: number) => Ref<ProgressBarHandle>;
};

/** One bar for each slide, from right to left. */
export function StoryProgressBars({
  contextsLength: slideCount,
  contextIndex: currentSlideIndex,
  duration,
  onEnd,
  setProgressRef,
}: Props) {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  return (
    <View aria-hidden style={styles.row}>
      {Array.from({ length: slideCount }, (_, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a bar has no other id than its index
        <View key={index} style={styles.cell}>
          {setProgressRef && index === (currentSlideIndex ?? index) ? (
            <TimeProgress ref={setProgressRef(index)} duration={duration} onEnd={onEnd} />
          ) : (
            <View style={[styles.bar, index < (currentSlideIndex ?? 0) && styles.full]} />
          )}
        </View>
      ))}
    </View>
  );
}

const getStyles = themed(({ ON_COLOR }) =>
  StyleSheet.create({
    row: { flexDirection: 'row-reverse', zIndex: 1 },
    cell: { flex: 1, paddingHorizontal: STORY_PROGRESS_BAR_GAP },
    bar: { height: 5, borderRadius: 5, backgroundColor: 'rgba(255, 255, 255, 0.4)' },
    full: { backgroundColor: ON_COLOR.REGULAR },
  }),
);
