/** A thing on a screen that Back undoes before it leaves the screen: a sheet, a dialog, a step of several. */
export type BackTarget = {
  onBack: () => void;
  /** Whether it stays open beneath the next screen. */
  staysOpenBelowNextScreen: () => boolean;
};
