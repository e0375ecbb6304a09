/**
 * Handles Back while a sheet, a dialog or one of several form steps is open. Back closes it or returns to the previous
 * step, instead of leaving the screen.
 */
export type BackHandler = {
  onBack: () => void;
  /** Whether the sheet, dialog or step stays open below the next screen. Back from there then shows it again. */
  staysActiveBelowNextScreen: () => boolean;
};
