/**
 * The default servers. `EXPO_PUBLIC_…` variables can replace them. The build script of the web app imports this file,
 * too.
 */
export const SERVERS = {
  production: 'https://api.mirvela.app',
  preProduction: 'https://api.pre.mirvela.app',
  /** The host of the web app, without "https://". */
  webAppHost: 'app.mirvela.app',
};
