import IconBalloon from '@tabler/icons-react-native/IconBalloon';
import IconBandage from '@tabler/icons-react-native/IconBandage';
import IconBatteryEco from '@tabler/icons-react-native/IconBatteryEco';
import IconBedOff from '@tabler/icons-react-native/IconBedOff';
import IconBolt from '@tabler/icons-react-native/IconBolt';
import IconBrain from '@tabler/icons-react-native/IconBrain';
import IconBriefcase from '@tabler/icons-react-native/IconBriefcase';
import IconBrush from '@tabler/icons-react-native/IconBrush';
import IconCircleDot from '@tabler/icons-react-native/IconCircleDot';
import IconCircleDotted from '@tabler/icons-react-native/IconCircleDotted';
import IconCookie from '@tabler/icons-react-native/IconCookie';
import IconDroplet from '@tabler/icons-react-native/IconDroplet';
import IconDropletFilled from '@tabler/icons-react-native/IconDropletFilled';
import IconDropletHalf from '@tabler/icons-react-native/IconDropletHalf';
import IconDropletHalf2 from '@tabler/icons-react-native/IconDropletHalf2';
import IconDropletPlus from '@tabler/icons-react-native/IconDropletPlus';
import IconDroplets from '@tabler/icons-react-native/IconDroplets';
import IconEgg from '@tabler/icons-react-native/IconEgg';
import IconFlame from '@tabler/icons-react-native/IconFlame';
import IconGrain from '@tabler/icons-react-native/IconGrain';
import IconHeartBroken from '@tabler/icons-react-native/IconHeartBroken';
import IconHeartDown from '@tabler/icons-react-native/IconHeartDown';
import IconHeartHandshake from '@tabler/icons-react-native/IconHeartHandshake';
import IconHearts from '@tabler/icons-react-native/IconHearts';
import IconHeartUp from '@tabler/icons-react-native/IconHeartUp';
import IconHexagons from '@tabler/icons-react-native/IconHexagons';
import IconMasksTheater from '@tabler/icons-react-native/IconMasksTheater';
import IconMoodAngry from '@tabler/icons-react-native/IconMoodAngry';
import IconMoodAnnoyed from '@tabler/icons-react-native/IconMoodAnnoyed';
import IconMoodConfused from '@tabler/icons-react-native/IconMoodConfused';
import IconMoodHappy from '@tabler/icons-react-native/IconMoodHappy';
import IconMoodNerd from '@tabler/icons-react-native/IconMoodNerd';
import IconMoodSad from '@tabler/icons-react-native/IconMoodSad';
import IconMoodSad2 from '@tabler/icons-react-native/IconMoodSad2';
import IconMoodSick from '@tabler/icons-react-native/IconMoodSick';
import IconMoodSmile from '@tabler/icons-react-native/IconMoodSmile';
import IconMoon from '@tabler/icons-react-native/IconMoon';
import IconMoonStars from '@tabler/icons-react-native/IconMoonStars';
import IconPill from '@tabler/icons-react-native/IconPill';
import IconPlane from '@tabler/icons-react-native/IconPlane';
import IconRippleUp from '@tabler/icons-react-native/IconRippleUp';
import IconStack from '@tabler/icons-react-native/IconStack';
import IconStretching from '@tabler/icons-react-native/IconStretching';
import IconTexture from '@tabler/icons-react-native/IconTexture';
import IconThermometer from '@tabler/icons-react-native/IconThermometer';
import IconToiletPaper from '@tabler/icons-react-native/IconToiletPaper';
import IconToiletPaperOff from '@tabler/icons-react-native/IconToiletPaperOff';
import IconVirus from '@tabler/icons-react-native/IconVirus';
import IconWind from '@tabler/icons-react-native/IconWind';
import IconZzz from '@tabler/icons-react-native/IconZzz';
import type { Drawings } from '../drawing';
import { line } from '../family';

export const drawings: Drawings<'symptoms'> = {
  Acne: line(IconMoodNerd),
  Backache: line(IconStretching),
  Bloating: line(IconBalloon),
  BreastInflammation: line(IconFlame),
  Brown: line(IconDroplet),
  Constipation: line(IconToiletPaperOff),
  Cramps: line(IconBolt),
  Cravings: line(IconCookie),
  Diarrhea: line(IconToiletPaper),
  Discharge: line(IconDroplets),
  EggWhite: line(IconEgg),
  Fatigue: line(IconBatteryEco),
  Fovea: line(IconCircleDot),
  Headache: line(IconBrain),
  Heavy: line(IconDropletFilled),
  Medium: line(IconDropletHalf),
  Normal: line(IconDropletHalf2),
  Nausea: line(IconMoodSick),
  Pain: line(IconBandage),
  Inflammation: line(IconFlame),
  Insomnia: line(IconMoon),
  InsomniaMore: line(IconMoonStars),
  SleepDisorders: line(IconBedOff),
  Sleepy: line(IconZzz),
  RednessOrPruritus: line(IconGrain),
  Smell: line(IconWind),
  Sticky: line(IconHexagons),
  Stomachache: line(IconStack),
  TenderBreast: line(IconHeartBroken),
  Texture: line(IconTexture),
  Watery: line(IconRippleUp),
  WaterDrop: line(IconDroplet),
  DropNew: line(IconDropletPlus),
  Orange: line(IconDroplet),
  Pink: line(IconDroplet),
  Red: line(IconDroplet),
  Angry: line(IconMoodAngry),
  Calm: line(IconMoodSmile),
  Depressed: line(IconMoodSad),
  Disturbed: line(IconMoodConfused),
  Disturbed1: line(IconMoodConfused),
  Energetic: line(IconBolt),
  Funny: line(IconMoodHappy),
  Funnymini: line(IconMoodHappy),
  Irritable: line(IconMoodAnnoyed),
  MoodSwings: line(IconMasksTheater),
  Sad: line(IconMoodSad2),
  Smile: line(IconMoodSmile),
  Hadsex: line(IconHeartHandshake),
  Highsexdrive: line(IconHeartUp),
  Lowsexdrive: line(IconHeartDown),
  Sexpill: line(IconPill),
  Illness: line(IconThermometer),
  Disease: line(IconVirus),
  DiseaseMini: line(IconVirus),
  DiseaseOrInjury: line(IconBandage),
  Sickness: line(IconMoodSick),
  Tumor: line(IconCircleDotted),
  Travel: line(IconPlane),
  Hearts: line(IconHearts),
  Heartsmini: line(IconHearts),
  Brush: line(IconBrush),
  Brushmini: line(IconBrush),
  Business: line(IconBriefcase),
  Businessmini: line(IconBriefcase),
};
