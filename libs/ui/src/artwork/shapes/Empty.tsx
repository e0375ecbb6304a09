import { Head } from './Head';
import { HEAD_COLORS, SleepingPerson } from './SleepingPerson';

export const Empty = () => (
  <SleepingPerson>
    <Head {...HEAD_COLORS} />
  </SleepingPerson>
);
