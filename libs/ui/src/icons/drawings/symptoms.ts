import IconBedOff from '@tabler/icons-react-native/IconBedOff';
import IconFirstAidKit from '@tabler/icons-react-native/IconFirstAidKit';
import { createIcon } from '../createIcon';
import type { IconSet } from '../iconTypes';
import { getCirclePath, getHeartPath, getLightningBoltPath } from '../shapes';
import { createOutlineIcon } from '../tablerIcons';
import { FACE, HEAD_IN_PROFILE } from './faces';
import { moods } from './moods';

const BREASTS = 'M3 5c.8 2.5 0 4.5 0 7.5a4.6 4.6 0 0 0 9 1 4.6 4.6 0 0 0 9-1c0-3-.8-5 0-7.5M7.5 13h.01';
const TOILET = 'M4 3h3.5v9H4zM4 12h16c0 3.5-2.5 5.5-5 6v3H9v-3.3C6 17 4 15 4 12z';
const SQUEEZED_EYES = 'M7.5 8.5l2 1.5-2 1.5M16.5 8.5l-2 1.5 2 1.5';
const WAVE = 'q-1.2 1.2 0 2.5t0 2.5';
const BED = 'M3 10v10M3 17h18v3M21 17v-1a3 3 0 0 0-3-3H3';

export const drawings: IconSet<'symptoms'> = {
  ...moods,

  Pain: createIcon(`${FACE}${SQUEEZED_EYES}M7.5 16.5L9 15l1.5 1.5L12 15l1.5 1.5L15 15l1.5 1.5`),
  Headache: createIcon(HEAD_IN_PROFILE + getLightningBoltPath(13.3, 6)),
  Backache: createIcon(
    `${getCirclePath(7.5, 5, 2.2)}M10 8.5c4 .5 5.5 3 5 6.5V21.5M15 15l-4 2.5v4M9.5 9.5L8.5 14${getLightningBoltPath(20, 7.5, 0.9)}`,
  ),
  Cramps: createIcon(
    `M7 3c0 3.5 1.5 5 1.5 8S5 16 5 21M17 3c0 3.5-1.5 5-1.5 8s3.5 5 3.5 10${getLightningBoltPath(12.3, 11)}`,
  ),
  Stomachache: createIcon(
    `M10.5 3v3c0 1.5.8 2 1.8 1.4 3.7-1.9 8.2.1 8.2 5.1s-4 7.5-8.5 7.5c-2.6 0-3.8-1.4-5-1.4s-1.5.9-1.5 2.4M6.5 3v4.5c0 3 2 3.3 2 5.2 0 1.5-1.2 2-2.7 2C4 14.7 3 15.7 3 17.5${getLightningBoltPath(15, 9.5, 0.8)}`,
  ),
  Bloating: createIcon(
    'M9 3c0 4-5.5 5-5.5 10.5 0 3.5 2 5.5 3 7.5M15 3c0 4 5.5 5 5.5 10.5 0 3.5-2 5.5-3 7.5M7.5 12h4.5a1.7 1.7 0 1 0-1.7-1.7M7.5 15.5h7a1.7 1.7 0 1 1-1.7 1.7',
  ),
  Constipation: createIcon(`${TOILET}${getCirclePath(15.5, 6, 3)}M15.5 4.8V6l1 .8`),
  Diarrhea: createIcon(
    `M12 2.5c3 .8 3.3 3 2 4.3h.7a2.6 2.6 0 0 1 1.5 4.7h.8a2.7 2.7 0 0 1 0 5.4H7a2.7 2.7 0 0 1 0-5.4h.8A2.6 2.6 0 0 1 9.3 6.8C11 6.5 12.5 5 12 2.5zM7 20.5v1M12 20.5v1M17 20.5v1`,
  ),
  Nausea: createIcon(`${FACE}${SQUEEZED_EYES}`, 'M9 15h6v4.5q-1.5 1.5-3 0t-3 0z'),
  Cravings: createIcon(
    'M12 3a9 9 0 1 0 9 9c-2 0-3.5-1-3.5-3C15 9 12 7 12 3zM9 10h.01M8.5 15h.01M13 13h.01M14 17h.01',
  ),
  Acne: createIcon(`${HEAD_IN_PROFILE}M7.8 13h.01M10.7 12.3h.01M9.8 15.3h.01`),
  Inflammation: createIcon(
    'M12.5 2.5c.5 4 6 6 6 12a6.5 6.5 0 0 1-13 0c0-2.5 1-4.5 2.5-6 .2 1.5.8 2.5 2 3 0-4 .5-6.5 2.5-9zM12 21c-1.7 0-2.5-1.2-2.5-2.5 0-1.7 1.5-2.3 2.5-4 1 1.7 2.5 2.3 2.5 4 0 1.3-.8 2.5-2.5 2.5z',
  ),
  Insomnia: createIcon(
    `M2.5 15.5c2.6-3.3 5.7-5 9.5-5s6.9 1.7 9.5 5c-2.6 3.3-5.7 5-9.5 5s-6.9-1.7-9.5-5z${getCirclePath(12, 15.5, 1.5)}M13.3 2.5a3.3 3.3 0 1 0 3.7 4.3 3 3 0 0 1-3.7-4.3z`,
  ),
  SleepDisorders: createOutlineIcon(IconBedOff),

  // Breast symptoms. For consistency, they are always drawn on the breast at the right side of the icon. `Fovea` is a
  // dimple in the breast.
  TenderBreast: createIcon(`${BREASTS}M16.5 13h.01${getLightningBoltPath(12.2, 2.5, 0.7)}`),
  BreastInflammation: createIcon(`${BREASTS}M16.5 13h.01M8.5 3${WAVE}M12 3${WAVE}M15.5 3${WAVE}`),
  Tumor: createIcon(BREASTS, getCirclePath(16.5, 12, 1.5)),
  RednessOrPruritus: createIcon(`${BREASTS}M16.5 13.5h.01M14.8 10.8h.01M18.3 10.8h.01M16.5 8.3h.01`),
  Fovea: createIcon(
    'M3 5c.8 2.5 0 4.5 0 7.5a4.6 4.6 0 0 0 9 1c.5 2.3 2.3 4 4.6 4 1.3 0 2.3-.5 3-1.3-1.8-.8-2.5-2.2-1.8-3.5.6-1 1.8-1.5 3.2-1.2 0-2.5-.8-4.5 0-6.5M7.5 13h.01',
  ),

  Hadsex: createIcon(BED, getHeartPath(12, 3.5, 0.45)),
  Highsexdrive: createIcon(`${getHeartPath(12, 7)}M12 16v-5M9.8 13l2.2-2.2 2.2 2.2`),
  Lowsexdrive: createIcon(`${getHeartPath(12, 7)}M12 10.5v5M9.8 13.5l2.2 2.2 2.2-2.2`),
  Sexpill: createIcon(
    'M3.8 13.7l5-5a4.1 4.1 0 0 1 5.8 5.8l-5 5a4.1 4.1 0 0 1-5.8-5.8zM6.3 11.2l5.8 5.8',
    getHeartPath(18.5, 3.5, 0.32),
  ),

  Illness: createIcon('M10 13.5V5a2 2 0 1 1 4 0v8.5a4 4 0 1 1-4 0zM12 9v7M17 5h2M17 9h2'),
  Sickness: createIcon(
    `${FACE}M9 8.5h.01M15 8.5h.01M3.3 11l4.2 2M20.7 11l-4.2 2`,
    'M7.5 12.5h9v4q-4.5 3.5-9 0z',
  ),
  Disease: createIcon(
    `${getCirclePath(12, 12, 5)}M12 7V4M12 20v-3M7.7 9.5L5 8M19 16l-2.7-1.5M7.7 14.5L5 16M19 8l-2.7 1.5M10.5 11h.01M13.5 13.5h.01M10.5 3h3M10.5 21h3M3.7 9.3L5.3 6.7M18.7 17.3l1.6-2.6M3.7 14.7l1.6 2.6M18.7 6.7l1.6 2.6`,
  ),
  DiseaseOrInjury: createOutlineIcon(IconFirstAidKit),
};
