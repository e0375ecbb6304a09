export { BASE_PATH, convertPagesToLinking, LINKING } from './linking';
export { convertPathToComponent, decodeSafely } from './match';
export * from './navigation';
export * from './pages';
export * from './useDeepLink';
export { useInFront } from './useInFront';
export { useScreenName } from './useScreenName';
export { useTabPress } from './useTabPress';
export { useUntilLeave } from './useUntilLeave';
