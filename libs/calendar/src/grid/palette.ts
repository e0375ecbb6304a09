/*
 * Picks the colours of the calendar's days from the theme and gives them flat names.
 */
import { themed } from '@mirvela/ui/src/theme/themed';

/**
 * Derived from `getPalette`, so a colour added there becomes a valid key here.
 */
export type DayPalette = ReturnType<typeof getPalette>;

export const getPalette = themed(
  ({ BACKGROUND, CYCLE, DEACTIVE, DIVIDER, ON_COLOR, PRIMARY, SEMANTIC, TEXT }) => ({
    divider: DIVIDER,
    period: CYCLE.PERIOD.REGULAR,
    info: SEMANTIC.INFO.REGULAR,
    primary: PRIMARY.REGULAR,
    white: BACKGROUND.WHITE,
    onCycle: ON_COLOR.REGULAR,
    textLight: TEXT.LIGHT,
    textDark: TEXT.DARK,
    deactive: DEACTIVE.REGULAR,
    ovulation: CYCLE.OVULATION.REGULAR,
    pms: CYCLE.PMS.REGULAR,
    background: BACKGROUND.CANVAS,
  }),
);
