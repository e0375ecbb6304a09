/** A browser keeps its back button to itself. */
export const useBackButton = (_onPress: () => void) => {};
