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
  /** The public key of its push messages, of 87 characters. */
  pushKey: process.env.EXPO_PUBLIC_PUSH_KEY,
  /** Scheme and host of the server with the pictures of the partner quiz. Without it, the gateway has them. */
  imageHost: process.env.EXPO_PUBLIC_IMAGE_HOST,
  /** The support chat: the service's address, that of its script, and the token of each app. */
  gapifyUrl: process.env.EXPO_PUBLIC_GAPIFY_URL,
  gapifySdkUrl: process.env.EXPO_PUBLIC_GAPIFY_SDK_URL,
  gapifyToken: process.env.EXPO_PUBLIC_GAPIFY_TOKEN,
  gapifySellerToken: process.env.EXPO_PUBLIC_GAPIFY_SELLER_TOKEN,
  instagramUrl: process.env.EXPO_PUBLIC_INSTAGRAM_URL,
  /** The map's style, a JSON document. Without it, the gateway has one. */
  mapStyleUrl: process.env.EXPO_PUBLIC_MAP_STYLE_URL,
  /** What the map's servers ask for in "x-api-key". */
  mapApiKey: process.env.EXPO_PUBLIC_MAP_API_KEY,
  /** The hosts that may see the key, with commas between them. Without it, the style's own. */
  mapHosts: process.env.EXPO_PUBLIC_MAP_HOSTS,
  /** Where the gateway names the address of a point, finds places, and finds the point of an address. */
  mapReversePath: process.env.EXPO_PUBLIC_MAP_REVERSE_PATH,
  mapSearchPath: process.env.EXPO_PUBLIC_MAP_SEARCH_PATH,
  mapGeocodePath: process.env.EXPO_PUBLIC_MAP_GEOCODE_PATH,
};
