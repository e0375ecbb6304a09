/** Empty, because the web app isn't distributed through an app store. */
export const APP_BUILD = { bundleId: '', buildNumber: '' };
