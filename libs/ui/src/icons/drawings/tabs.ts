import IconCircle from '@tabler/icons-react-native/IconCircle';
import IconCircleFilled from '@tabler/icons-react-native/IconCircleFilled';
import IconMessages from '@tabler/icons-react-native/IconMessages';
import IconNews from '@tabler/icons-react-native/IconNews';
import IconShoppingBag from '@tabler/icons-react-native/IconShoppingBag';
import IconStethoscope from '@tabler/icons-react-native/IconStethoscope';
import type { Drawings } from '../drawing';
import { filled, line, solid } from '../family';

export const drawings: Drawings<'tabs'> = {
  CycleBorder: line(IconCircle),
  CycleFilled: filled(IconCircleFilled, IconCircle),
  ECommerceBorder: line(IconShoppingBag),
  ECommerceFilled: solid(IconShoppingBag),
  TelehealthBorder: line(IconStethoscope),
  TelehealthFilled: solid(IconStethoscope),
  ForumBorder: line(IconMessages),
  ForumFilled: solid(IconMessages),
  ArticleBorder: line(IconNews),
  ArticleFilled: solid(IconNews),
};
