import { Date } from '@mirvela/date';
import { Button } from '@mirvela/ui/src/basics/Button';
import { TimeProgress, type TimeProgressHandle } from '@mirvela/ui/src/timers/TimeProgress';
import { Timer, type TimerHandle } from '@mirvela/ui/src/timers/Timer';
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { Row, Section } from '../basics/Section';
import { useCallLog } from './useCallLog';

const PAGE = 1000;

export function Timers() {
  const countdown = useCallLog();
  const story = useCallLog();
  const timer = useRef<TimerHandle>(null);
  const bar = useRef<TimeProgressHandle>(null);
  const resume = () => bar.current?.startAnimation(((100 - bar.current.width.get()) / 100) * PAGE);

  return (
    <>
      <Section title="Timer">
        <Timer ref={timer} onTimerFinished={countdown.log('onTimerFinished')} />
        <Button label="شروع" onPress={() => timer.current?.start(Date().add(120, 'seconds'))} />
        {countdown.calls}
      </Section>
      <Section title="TimeProgress">
        <View style={styles.picture}>
          <TimeProgress ref={bar} onEnd={story.log('onEnd')} />
        </View>
        <Row>
          <Button label="پخش" onPress={resume} />
          <Button label="ایست" onPress={() => bar.current?.cancelAnimation()} />
          <Button label="از اول" onPress={() => bar.current?.width.set(0)} />
        </Row>
        {story.calls}
      </Section>
    </>
  );
}

const styles = StyleSheet.create({ picture: { padding: 20, backgroundColor: '#9B55CA' } });
