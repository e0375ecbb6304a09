/**
 * What a build may set from outside, all at build time. Each is written out, since the bundler puts the value
 * in the place of the whole expression.
 */
export const SETTINGS = {
  env: process.env.EXPO_PUBLIC_ENV,
  storeName: process.env.EXPO_PUBLIC_STORE,
  gitBranch: process.env.EXPO_PUBLIC_GIT_BRANCH,
  gatewayProduction: process.env.EXPO_PUBLIC_GATEWAY_PRODUCTION,
  gatewayPreProduction: process.env.EXPO_PUBLIC_GATEWAY_PRE_PRODUCTION,
  webHost: process.env.EXPO_PUBLIC_WEB_HOST,
  websiteUrl: process.env.EXPO_PUBLIC_WEBSITE_URL,
  /** What Firebase's console gives for the web app, as JSON. */
  firebase: process.env.EXPO_PUBLIC_FIREBASE,
  instagramUrl: process.env.EXPO_PUBLIC_INSTAGRAM_URL,
};
