/*
 * Starts a `Timer` through its ref and logs the call it makes on finishing. The end time is
 * computed on pressing, so a second press counts from 120 seconds after that press.
 */
import { Date } from '@mirvela/date';
import { Button } from '@mirvela/ui/src/basics';
import { Timer, type TimerHandle } from '@mirvela/ui/src/wheels';
import { useRef } from 'react';
import { Section } from '../basics/Section';
import { useCalls } from './Calls';

export function Clocks() {
  const { log, calls } = useCalls();
  const timer = useRef<TimerHandle>(null);
  return (
    <Section title="Timer">
      <Timer ref={timer} onTimerFinished={log('onTimerFinished')} />
      <Button label="شروع" onPress={() => timer.current?.start(Date().add(120, 'seconds'))} />
      {calls}
    </Section>
  );
}
