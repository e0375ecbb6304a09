import IconActivity from '@tabler/icons-react-native/IconActivity';
import IconApple from '@tabler/icons-react-native/IconApple';
import IconFirstAidKit from '@tabler/icons-react-native/IconFirstAidKit';
import IconMessageHeart from '@tabler/icons-react-native/IconMessageHeart';
import IconPackage from '@tabler/icons-react-native/IconPackage';
import IconRun from '@tabler/icons-react-native/IconRun';
import IconSalad from '@tabler/icons-react-native/IconSalad';
import IconScissors from '@tabler/icons-react-native/IconScissors';
import IconYoga from '@tabler/icons-react-native/IconYoga';
import type { Drawings } from '../drawing';
import { line } from '../family';

export const drawings: Drawings<'topics'> = {
  LifeStyle: line(IconYoga),
  LifestyleNew: line(IconRun),
  SkinHair: line(IconScissors),
  SkinandhairNew: line(IconScissors),
  NutritionHealth: line(IconSalad),
  MainCategoryNutritionHealth: line(IconApple),
  MainCategoryPeriodtalk: line(IconMessageHeart),
  MainCategoryProduct: line(IconPackage),
  MainCategorySickness: line(IconFirstAidKit),
  MainCategorySkinAndHair: line(IconScissors),
  MainCategorySymptoms: line(IconActivity),
};
