/**
 * Settings from environment variables, fixed at build time. Write out each `process.env.NAME`: the bundler replaces the
 * whole expression with its value and doesn't recognise `process.env[name]`.
 */
export const SETTINGS = {
  env: process.env.EXPO_PUBLIC_ENV,
  storeName: process.env.EXPO_PUBLIC_STORE,
  gitBranch: process.env.EXPO_PUBLIC_GIT_BRANCH,
  productionApiUrl: process.env.EXPO_PUBLIC_GATEWAY_PRODUCTION,
  preProductionApiUrl: process.env.EXPO_PUBLIC_GATEWAY_PRE_PRODUCTION,
  webAppHost: process.env.EXPO_PUBLIC_WEB_HOST,
  websiteUrl: process.env.EXPO_PUBLIC_WEBSITE_URL,
  /** The configuration of the web app from the Firebase console, as JSON. */
  firebaseWebConfig: process.env.EXPO_PUBLIC_FIREBASE,
  /** The public key for web push messages from the Firebase console. It has 87 characters. */
  webPushPublicKey: process.env.EXPO_PUBLIC_PUSH_KEY,
  /** The origin of the server with the pictures of the partner quiz. Default: the API server. */
  quizPictureOrigin: process.env.EXPO_PUBLIC_IMAGE_HOST,
  /** Gapify is the support chat. `gapifyAppToken` is for this app, `gapifySellerToken` for the sellers' panel. */
  gapifyUrl: process.env.EXPO_PUBLIC_GAPIFY_URL,
  gapifySdkUrl: process.env.EXPO_PUBLIC_GAPIFY_SDK_URL,
  gapifyAppToken: process.env.EXPO_PUBLIC_GAPIFY_TOKEN,
  gapifySellerToken: process.env.EXPO_PUBLIC_GAPIFY_SELLER_TOKEN,
  instagramUrl: process.env.EXPO_PUBLIC_INSTAGRAM_URL,
  /** The URL of the map's style, a JSON file. Default: the style on the API server. */
  mapStyleUrl: process.env.EXPO_PUBLIC_MAP_STYLE_URL,
  /** Sent to the map servers in the header "x-api-key". */
  mapApiKey: process.env.EXPO_PUBLIC_MAP_API_KEY,
  /** The hosts that receive `mapApiKey`, separated by commas. Default: the host of `mapStyleUrl`. */
  mapApiKeyHosts: process.env.EXPO_PUBLIC_MAP_HOSTS,
  /** Path on the API server. The request returns the address of a point on the map. */
  positionToAddressPath: process.env.EXPO_PUBLIC_MAP_REVERSE_PATH,
  /** Path on the API server. The request searches places by name. */
  mapSearchPath: process.env.EXPO_PUBLIC_MAP_SEARCH_PATH,
  /** Path on the API server. The request returns the point on the map that belongs to an address. */
  addressToPositionPath: process.env.EXPO_PUBLIC_MAP_GEOCODE_PATH,
};
