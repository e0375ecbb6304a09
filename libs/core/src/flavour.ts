/** The kind of build: "production", "development" or "test" (bundled like production, driven by journeys). */
export const FLAVOUR = process.env.EXPO_PUBLIC_FLAVOUR ?? 'development';
