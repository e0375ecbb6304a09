/** What Back closes or undoes before it leaves a screen: a sheet, a dialog, or one of several steps. */
export type BackTarget = {
  onBack: () => void;
  /** Whether it stays open when another screen opens on top. Back from that screen then shows it again. */
  staysOpenBelowNextScreen: () => boolean;
};
