/** What the stores know an installation by. The web app is in none. */
export const APP_BUILD = { bundleId: '', buildNumber: '' };
