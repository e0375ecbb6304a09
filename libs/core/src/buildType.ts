/**
 * The build type: "production", "development" or "test". Browser tests use "test", which is bundled like production.
 */
export const BUILD_TYPE = process.env.EXPO_PUBLIC_FLAVOUR ?? 'development';
