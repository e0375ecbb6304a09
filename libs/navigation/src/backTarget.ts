/** What Back closes or undoes before it leaves a screen: a sheet, a dialog, or one of several steps. */
export type BackTarget = {
  onBack: () => void;
  /** Whether the sheet, dialog or step stays open below the next screen. Back from there then shows it again. */
  staysOpenBelowNextScreen: () => boolean;
};
