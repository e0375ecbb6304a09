import IconActivity from '@tabler/icons-react-native/IconActivity';
import IconActivityHeartbeat from '@tabler/icons-react-native/IconActivityHeartbeat';
import IconBabyCarriage from '@tabler/icons-react-native/IconBabyCarriage';
import IconCalendarDown from '@tabler/icons-react-native/IconCalendarDown';
import IconCalendarHeart from '@tabler/icons-react-native/IconCalendarHeart';
import IconChartBar from '@tabler/icons-react-native/IconChartBar';
import IconChartDots from '@tabler/icons-react-native/IconChartDots';
import IconDroplet from '@tabler/icons-react-native/IconDroplet';
import IconDropletHalf from '@tabler/icons-react-native/IconDropletHalf';
import IconMessageHeart from '@tabler/icons-react-native/IconMessageHeart';
import type { Drawings } from '../drawing';
import { line, solid } from '../family';

export const drawings: Drawings<'cycle'> = {
  AnalysisBorder: line(IconChartBar),
  AnalysisFilled: solid(IconChartBar),
  Period: line(IconDroplet),
  PeriodCycle1: line(IconCalendarHeart),
  PeriodTalk: line(IconMessageHeart),
  EarlyPeriod: line(IconCalendarDown),
  Spotting: line(IconDropletHalf),
  Pregnant: line(IconBabyCarriage),
  Deviation: line(IconChartDots),
  Symptoms: line(IconActivity),
  SymptomsNew: line(IconActivityHeartbeat),
};
