import * as Application from 'expo-application';

/** The ID and build number under which the app stores list this app. */
export const APP_BUILD = {
  bundleId: Application.applicationId ?? '',
  buildNumber: Application.nativeBuildVersion ?? '',
};
