/*
 * Controls a countdown and a progress bar through refs and logs when they finish. The countdown
 * gets an end time 120 seconds ahead. The bar can be played, stopped and set back to zero, and
 * playing goes on from its current width.
 */
import { Date } from '@mirvela/date';
import { Button } from '@mirvela/ui/src/basics/Button';
import { TimeProgress, type TimeProgressHandle } from '@mirvela/ui/src/timers/TimeProgress';
import { Timer, type TimerHandle } from '@mirvela/ui/src/timers/Timer';
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { Row, Section } from '../basics/Section';
import { useCallLog } from './useCallLog';

/**
 * Time for the full width from 0 to 100.
 */
const STORY_DURATION_MS = 1000;

export function Timers() {
  const timerLog = useCallLog();
  const progressLog = useCallLog();
  const timer = useRef<TimerHandle>(null);
  const progressBar = useRef<TimeProgressHandle>(null);
  // Scales the duration to the part that is left, so the bar keeps its speed after a stop: at
  // width 40 it gets (100 - 40) / 100 * 1000 = 600 ms. If the ref is still null, the optional call
  // also skips its argument, so `width` is not read.
  const resume = () =>
    progressBar.current?.startAnimation(((100 - progressBar.current.width.get()) / 100) * STORY_DURATION_MS);

  return (
    <>
      <Section title="Timer">
        <Timer ref={timer} onTimerFinished={timerLog.createLoggingCallback('onTimerFinished')} />
        <Button label="شروع" onPress={() => timer.current?.start(Date().add(120, 'seconds'))} />
        {timerLog.calls}
      </Section>
      <Section title="TimeProgress">
        <View style={styles.picture}>
          <TimeProgress ref={progressBar} onEnd={progressLog.createLoggingCallback('onEnd')} />
        </View>
        <Row>
          <Button label="پخش" onPress={resume} />
          <Button label="ایست" onPress={() => progressBar.current?.cancelAnimation()} />
          <Button label="از اول" onPress={() => progressBar.current?.width.set(0)} />
        </Row>
        {progressLog.calls}
      </Section>
    </>
  );
}

const styles = StyleSheet.create({ picture: { padding: 20, backgroundColor: '#9B55CA' } });
