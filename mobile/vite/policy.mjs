import { SERVERS } from '../../libs/core/src/servers.ts';
import { securityPolicy } from './securityPolicy.ts';

const DEFAULTS = {
  EXPO_PUBLIC_WEB_HOST: SERVERS.web,
  EXPO_PUBLIC_GATEWAY_PRODUCTION: SERVERS.production,
  EXPO_PUBLIC_GATEWAY_PRE_PRODUCTION: SERVERS.preProduction,
};

/** Lays the security policy, which hosts send with the page, beside it. */
export const policy = (settings) => ({
  name: 'policy',
  apply: 'build',
  generateBundle: {
    order: 'post',
    handler(_, bundle) {
      const source = securityPolicy(String(bundle['index.html'].source), { ...DEFAULTS, ...settings });
      this.emitFile({ type: 'asset', fileName: 'content-security-policy.txt', source });
    },
  },
});
