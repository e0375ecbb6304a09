/** A phone's screen reader taps the middle of a day, as a finger would. */
export const getGridKeyboardProps = () => ({});
export const getTabStopProps = () => ({});
