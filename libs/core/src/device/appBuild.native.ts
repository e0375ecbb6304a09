import * as Application from 'expo-application';

/** What the stores know this installation by. */
export const APP_BUILD = {
  bundleId: Application.applicationId ?? '',
  buildNumber: Application.nativeBuildVersion ?? '',
};
