import { isWeb } from '@mirvela/core';
import { HAIRLINE } from '@mirvela/ui/src/basics/hairline';
import { PixelRatio } from 'react-native';

/**
 * Decides what the calendar shows and what pressing a day does:
 * - "period" shows all phases of the cycle; pressing a day opens its details
 * - "edit-period" lets the user correct which days belong to the period
 * - "period-select" lets the user select a period day, which is marked in the period's colour
 * - "day-select" lets the user select any other date
 */
export type CalendarMode = 'period' | 'edit-period' | 'period-select' | 'day-select';

/** A longer touch doesn't press the day. */
export const MAX_TAP_DURATION_MS = 220;

/** Limits the system's font size setting inside the calendar, because its columns can't become wider. */
export const MAX_TEXT_SCALE = 1.3;

const roundToPixel = PixelRatio.roundToNearestPixel;

export const DIMENSIONS = {
  /** The space above each number, where the word "today" appears. */
  TODAY: { HEIGHT: 15 },
  NUMBER_CONTAINER: { WIDTH: roundToPixel(37) },
  /** The circle of a day in "edit-period" mode. It is smaller, because a check circle is shown below it. */
  EDIT_NUMBER_CONTAINER: { WIDTH: roundToPixel(25) },
  SELECT_BOX_CONTAINER: { HEIGHT: roundToPixel(17) + 10 },
  /** The circle with a check mark below a day in "edit-period" mode. */
  SELECT_BOX: { HEIGHT: 20 },
  SYMPTOM_INDICATOR: { WIDTH: 10, HEIGHT: 7 },
  SYMPTOM_INDICATOR_CONTAINER: { HEIGHT: 10 },
  MARGIN: { TOP: 10 },
  NUMBER_CONTAINER_PADDING: 3,
  NUMBER_CONTAINER_BORDER: isWeb ? HAIRLINE : 1,
  CHECK_ICON_SIZE: 16,
};

/**
 * Returns the sizes of a day's cell. Rows are higher in modes that show check circles or symptom marks below the day.
 */
export function getCellSizes(mode: CalendarMode) {
  const isEditing = mode === 'edit-period';
  const { TODAY, NUMBER_CONTAINER, EDIT_NUMBER_CONTAINER, MARGIN } = DIMENSIONS;
  const dayCircleDiameter = (isEditing ? EDIT_NUMBER_CONTAINER : NUMBER_CONTAINER).WIDTH;
  const checkCircleHeight = isEditing ? DIMENSIONS.SELECT_BOX_CONTAINER.HEIGHT : 0;
  const symptomMarkHeight = mode === 'period' ? DIMENSIONS.SYMPTOM_INDICATOR_CONTAINER.HEIGHT : 0;
  return {
    // Only decides the colour of the word "today": "monthly" is for the cycle calendar, "month" for selecting a date.
    variant: isEditing || mode === 'period' ? ('monthly' as const) : ('month' as const),
    dayCircleDiameter,
    rowHeight: TODAY.HEIGHT + dayCircleDiameter + checkCircleHeight + symptomMarkHeight + MARGIN.TOP,
  };
}
