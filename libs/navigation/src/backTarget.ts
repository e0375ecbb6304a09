/** What Back closes or undoes before it leaves a screen: a sheet, a dialog, or one of several steps. */
export type BackTarget = {
  onBack: () => void;
  /** Returns whether Back from the next screen returns to this sheet, dialog or step. */
  staysOpenBelowNextScreen: () => boolean;
};
