const nothing = (..._given: unknown[]) => {};

/** Services that have their place here and get nothing in this build. */
export const Zebline = {
  environment: undefined as string | undefined,
  init: nothing,
  setUser: nothing,
  resetUser: nothing,
  track: nothing,
  logScreenView: nothing,
};
export const OpenReplay = {
  init: async () => {},
  setUser: nothing,
  resetUser: nothing,
  logEvent: nothing,
  logScreenView: nothing,
};
export const Matomo = { ...OpenReplay, init: nothing };
export const GoogleTag = { init: nothing };
export const Tapsel = { init: nothing };
