import IconBriefcase from '@tabler/icons-react-native/IconBriefcase';
import IconBrush from '@tabler/icons-react-native/IconBrush';
import IconPlane from '@tabler/icons-react-native/IconPlane';
import { createIcon } from '../createIcon';
import type { IconSet } from '../iconTypes';
import { getCirclePath, getFourPointStarPath, getHeartPath } from '../shapes';
import { createOutlineIcon } from '../tablerIcons';

export const drawings: IconSet<'topics'> = {
  LifeStyle: createIcon(
    `${getCirclePath(12, 4.5, 2)}M12 9.5c-2.5 0-3 3-5.5 5.5M12 9.5c2.5 0 3 3 5.5 5.5M10 14v2.5M14 14v2.5M10 16.5c-3.5 0-6 1.2-6 2.7s2 1.8 4 1.3l8-2.5M14 16.5c3.5 0 6 1.2 6 2.7s-2 1.8-4 1.3`,
  ),
  SkinHair: createIcon(
    'M5 20.5c-1.5-3-1.5-6-1.5-9a8.5 8.5 0 0 1 9-8.5M20.5 12.5c0 3 0 5-1.5 8M7.5 12c2.8-.3 4.3-1.5 5.3-3.5.7 1.5 1.7 2.5 3.2 3v3a4.25 4.25 0 0 1-8.5 0z',
    getFourPointStarPath(18.5, 5.5, 3.5),
  ),
  NutritionHealth: createIcon(
    'M12 8c-1.5-1-2.5-1.5-4-1.5C5 6.5 3.5 9 3.5 12.5 3.5 17 6.5 21 9 21c1.2 0 2-.5 3-.5s1.8.5 3 .5c2.5 0 5.5-4 5.5-8.5 0-3.5-1.5-6-4.5-6-1.5 0-2.5.5-4 1.5zM12 8c0-3 1-5 3.5-5.5',
  ),
  Hearts: createIcon(getHeartPath(9.5, 10, 0.8), getHeartPath(18.5, 3.5, 0.35)),
  Brush: createOutlineIcon(IconBrush),
  Business: createOutlineIcon(IconBriefcase),
  Travel: createOutlineIcon(IconPlane),
};
