import { isWeb } from '@mirvela/core';
import { HAIRLINE } from '@mirvela/ui/src/basics/hairline';
import { PixelRatio } from 'react-native';

/** What a month is shown for: to read, to correct the days of bleeding, or to choose a day. */
export type CalendarMode = 'period' | 'edit-period' | 'period-select' | 'day-select';

/** A finger that stays longer, in milliseconds, presses nothing. */
export const MAX_TAP_DURATION = 220;

/** How many times their size the texts of a month may grow: its columns can't. */
export const MAX_TEXT_SCALE = 1.3;

const whole = PixelRatio.roundToNearestPixel;

export const DIMENSIONS = {
  /** The band above a number, in which today is named. */
  TODAY: { HEIGHT: 15 },
  NUMBER_CONTAINER: { WIDTH: whole(37) },
  EDIT_NUMBER_CONTAINER: { WIDTH: whole(25) },
  SELECT_BOX_CONTAINER: { HEIGHT: whole(17) + 10 },
  SELECT_BOX: { HEIGHT: 20 },
  SYMPTOM_INDICATOR: { WIDTH: 10, HEIGHT: 7 },
  SYMPTOM_INDICATOR_CONTAINER: { HEIGHT: 10 },
  MARGIN: { TOP: 10 },
  NUMBER_CONTAINER_PADDING: 3,
  NUMBER_CONTAINER_BORDER: isWeb ? HAIRLINE : 1,
  CHECK_ICON_SIZE: 16,
};

/** What a mode decides of the sizes in its grid. */
export function measuresOf(mode: CalendarMode) {
  const isEditing = mode === 'edit-period';
  const { TODAY, NUMBER_CONTAINER, EDIT_NUMBER_CONTAINER, MARGIN } = DIMENSIONS;
  const dayCircleDiameter = (isEditing ? EDIT_NUMBER_CONTAINER : NUMBER_CONTAINER).WIDTH;
  const selectBand = isEditing ? DIMENSIONS.SELECT_BOX_CONTAINER.HEIGHT : 0;
  const symptomBand = mode === 'period' ? DIMENSIONS.SYMPTOM_INDICATOR_CONTAINER.HEIGHT : 0;
  return {
    variant: isEditing || mode === 'period' ? ('monthly' as const) : ('month' as const),
    dayCircleDiameter,
    rowHeight: TODAY.HEIGHT + dayCircleDiameter + selectBand + symptomBand + MARGIN.TOP,
  };
}
