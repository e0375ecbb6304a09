/** What Back closes or undoes before it leaves a screen: a sheet, a dialog, or one of several steps. */
export type BackTarget = {
  onBack: () => void;
  /** If false, Back from the next screen doesn't return to this sheet, dialog or step. */
  staysOpenBelowNextScreen: () => boolean;
};
