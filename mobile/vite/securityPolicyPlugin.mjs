import { SERVERS } from '../../libs/core/src/servers.ts';
import { createSecurityPolicy } from './createSecurityPolicy.ts';

const DEFAULT_SETTINGS = {
  EXPO_PUBLIC_WEB_HOST: SERVERS.webAppHost,
  EXPO_PUBLIC_GATEWAY_PRODUCTION: SERVERS.production,
  EXPO_PUBLIC_GATEWAY_PRE_PRODUCTION: SERVERS.preProduction,
};

/** Writes the policy to a text file. The web host must send it as the `Content-Security-Policy` header of the page. */
export const createSecurityPolicyPlugin = (settings) => ({
  name: 'security-policy',
  apply: 'build',
  generateBundle: {
    order: 'post',
    handler(_, bundle) {
      const html = String(bundle['index.html'].source);
      const inlineScripts = html.match(/<script(?![^>]*\ssrc=)[^>]*>/g) ?? [];
      // `createSecurityPolicy` only finds scripts without attributes. Browsers would block the others.
      if (inlineScripts.some((tag) => tag !== '<script>'))
        this.error(
          `index.html contains inline scripts with attributes (${inlineScripts.join(', ')}). Remove the attributes, or ` +
            'adapt the pattern for inline scripts in mobile/vite/createSecurityPolicy.ts.',
        );
      const source = createSecurityPolicy(html, { ...DEFAULT_SETTINGS, ...settings });
      this.emitFile({ type: 'asset', fileName: 'content-security-policy.txt', source });
    },
  },
});
