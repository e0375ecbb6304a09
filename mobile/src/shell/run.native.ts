export { registerRootComponent as run } from 'expo';
