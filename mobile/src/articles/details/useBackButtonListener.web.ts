/** Does nothing, because browsers don't report presses of their back button. */
export const useBackButtonListener = (_onPress: () => void) => {};
