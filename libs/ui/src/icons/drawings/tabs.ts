import IconArticle from '@tabler/icons-react-native/IconArticle';
import IconArticleFilled from '@tabler/icons-react-native/IconArticleFilled';
import IconMessages from '@tabler/icons-react-native/IconMessages';
import IconMessagesFilled from '@tabler/icons-react-native/IconMessagesFilled';
import IconShoppingBag from '@tabler/icons-react-native/IconShoppingBag';
import { createCutoutIcon, createIcon } from '../createIcon';
import type { IconSet } from '../iconTypes';
import { getCirclePath, getDropPath } from '../shapes';
import { createOutlineIcon, createSolidOrOutlineIcon } from '../tablerIcons';

const PHONE = 'M8 2.5h8a2 2 0 0 1 2 2v15a2 2 0 0 1-2 2H8a2 2 0 0 1-2-2v-15a2 2 0 0 1 2-2z';

const telehealth = createIcon(`${PHONE}M12 7v5M9.5 9.5h5M11.5 17.5h1`);

export const drawings: IconSet<'tabs'> = {
  CycleBorder: createIcon(getCirclePath(12, 12, 9), getDropPath(12, 7, 0.5)),
  CycleFilled: createCutoutIcon(
    getCirclePath(12, 12, 10) + getDropPath(12, 5.8, 0.65),
    createIcon(getCirclePath(12, 12, 9) + getDropPath(12, 7, 0.5)),
  ),
  ECommerceBorder: createOutlineIcon(IconShoppingBag),
  ECommerceFilled: createCutoutIcon(
    'M8 7V6a4 4 0 0 1 8 0v1h1.7a3 3 0 0 1 3 3.5l-1.3 8.1a4 4 0 0 1-4 3.4H8.6a4 4 0 0 1-4-3.4L3.3 10.5a3 3 0 0 1 3-3.5zM10 7h4V6a2 2 0 0 0-4 0z',
    createOutlineIcon(IconShoppingBag),
  ),
  TelehealthBorder: telehealth,
  TelehealthFilled: createCutoutIcon(
    'M8 1.5h8a3 3 0 0 1 3 3v15a3 3 0 0 1-3 3H8a3 3 0 0 1-3-3v-15a3 3 0 0 1 3-3zM12 6a1 1 0 0 0-1 1v1.5H9.5a1 1 0 0 0 0 2H11V12a1 1 0 0 0 2 0v-1.5h1.5a1 1 0 0 0 0-2H13V7a1 1 0 0 0-1-1zM11.5 16.5a1 1 0 0 0 0 2h1a1 1 0 0 0 0-2z',
    telehealth,
  ),
  ForumBorder: createOutlineIcon(IconMessages),
  ForumFilled: createSolidOrOutlineIcon(IconMessagesFilled, IconMessages),
  ArticleBorder: createOutlineIcon(IconArticle),
  ArticleFilled: createSolidOrOutlineIcon(IconArticleFilled, IconArticle),
};
