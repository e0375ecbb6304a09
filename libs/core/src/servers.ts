/** Where the servers are, unless a build's settings say otherwise. The web app's build reads this, too. */
export const SERVERS = {
  production: 'https://api.mirvela.app',
  preProduction: 'https://api.pre.mirvela.app',
  /** Without a scheme. */
  web: 'app.mirvela.app',
};
