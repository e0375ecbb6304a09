const doNothing = (..._args: unknown[]) => {};

// These services are disabled in this build: all their functions do nothing.

export const Zebline = {
  environment: undefined as string | undefined,
  init: doNothing,
  setUser: doNothing,
  resetUser: doNothing,
  track: doNothing,
  logScreenView: doNothing,
};
export const OpenReplay = {
  init: async () => {},
  setUser: doNothing,
  resetUser: doNothing,
  logEvent: doNothing,
  logScreenView: doNothing,
};
export const Matomo = { ...OpenReplay, init: doNothing };
export const GoogleTag = { init: doNothing };
export const Tapsel = { init: doNothing };
