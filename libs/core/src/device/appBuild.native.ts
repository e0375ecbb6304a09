import * as Application from 'expo-application';

/** The ID and the build number of the app, as in the App Store and on Google Play. */
export const APP_BUILD = {
  bundleId: Application.applicationId ?? '',
  buildNumber: Application.nativeBuildVersion ?? '',
};
