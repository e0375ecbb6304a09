// Phones need no extra props: their screen readers tap the middle of a day, which the grid's tap gesture handles.
export const getGridKeyboardProps = () => ({});
export const getTabStopProps = () => ({});
