import { createIcon } from '../createIcon';
import type { IconSet } from '../iconTypes';
import { getCirclePath, getDropPath } from '../shapes';

export const drawings: IconSet<'bleeding'> = {
  // Amount of blood: more drops mean heavier bleeding.
  Spotting: createIcon('', getCirclePath(8, 8, 1.5) + getCirclePath(16, 11, 1) + getCirclePath(10, 16.5, 1)),
  Normal: createIcon('', getDropPath(12, 5, 0.8)),
  Medium: createIcon('', getDropPath(8, 4, 0.65) + getDropPath(16.5, 10, 0.65)),
  Heavy: createIcon('', getDropPath(12, 2.5, 0.6) + getDropPath(6.5, 11, 0.55) + getDropPath(17.5, 11, 0.55)),
  WaterDrop: createIcon(getDropPath(12, 3)),
  DropNew: createIcon(`${getDropPath(12, 3)}M9 14a3 3 0 0 0 3 3`),

  Discharge: createIcon('M2.5 4.5h19V8c-4.5.5-7 3-7.5 6.5h-4C9.5 11 7 8.5 2.5 8z', getDropPath(12, 17, 0.25)),
  EggWhite: createIcon(
    'M9 3.5c2.5-1 4.5.5 6.5 1s5.5 1 5.5 5c0 3-1.5 4-2 6.5S16.5 21 12.5 21 8.5 18.5 6 17.5 2.5 15.5 3 11.5 6 4.7 9 3.5z',
    getCirclePath(12, 11.5, 2.5),
  ),
  // A honey dipper, because honey is sticky.
  Sticky: createIcon(
    'M21 3l-6.5 6.5M12 8.5l3.5 3.5M8 8.8l7.2 7.2M6.5 12.3l5.2 5.2',
    getDropPath(5, 16.5, 0.35),
  ),
  Watery: createIcon(
    'M3 8c2-2 4-2 6 0s4 2 6 0 4-2 6 0M3 13c2-2 4-2 6 0s4 2 6 0 4-2 6 0M3 18c2-2 4-2 6 0s4 2 6 0 4-2 6 0',
  ),
  Texture: createIcon(`${getDropPath(12, 3)}M12 10h.01M9.5 13h.01M14.5 13h.01M12 16h.01`),
  Smell: createIcon(
    'M13 3c0 5-6 8-6 12 0 1.5 1 2.5 2.5 2.5 1 0 1.5-.5 2-.5.8 0 1 1 2.5 1M17 7q-1.5 1.5 0 3t0 3M20.5 7q-1.5 1.5 0 3t0 3',
  ),
  // The colours of discharge. An icon is always drawn in the colour that its screen chooses, so each of these shows a
  // thing that is known for its colour, such as an orange.
  Brown: createIcon(
    'M6.3 17.7C3 14.4 4 9.5 7.5 6.5s8.2-3.3 10.2-.2 1.8 7.7-1.5 11.2-7 3-9.9.2zM17.7 6.3c-1.5 3-4.7 2.2-5.7 5.7s-4.2 2.7-5.7 5.7',
  ),
  Orange: createIcon('M3 8h18a9 9 0 0 1-18 0zM12 8v8M12 8l-5.5 5.5M12 8l5.5 5.5'),
  Pink: createIcon(
    'M9.9 9.3A3.3 3.3 0 1 1 14.1 9.3 3.3 3.3 0 1 1 15.4 13.3 3.3 3.3 0 1 1 12 15.8 3.3 3.3 0 1 1 8.6 13.3 3.3 3.3 0 1 1 9.9 9.3zM12 12.3h.01',
  ),
  Red: createIcon(
    `${getCirclePath(7, 17, 3.5)}${getCirclePath(17, 16, 3.5)}M8 13.5C9 9 12 5 17 3c-2 3-2 6-.5 9.5`,
  ),
};
