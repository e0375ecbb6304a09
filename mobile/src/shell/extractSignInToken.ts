const TOKEN_PARAM = 'mirToken';

/**
 * Removes the one-time sign-in token from a URL and returns it separately. If the URL contains several tokens, all are
 * removed and none is returned.
 */
export function extractSignInToken(launchUrl: string): { url: string; token?: string } {
  const [, beforeQuery = '', query = '', hash = ''] = launchUrl.match(/^([^?#]*)\??([^#]*)(.*)$/s) ?? [];
  const otherParams = query.split('&').filter((pair) => pair && !pair.startsWith(`${TOKEN_PARAM}=`));
  const [token, secondToken] = new URLSearchParams(query).getAll(TOKEN_PARAM);
  return {
    url: `${beforeQuery}${otherParams.length ? `?${otherParams.join('&')}` : ''}${hash}`,
    token: secondToken === undefined && token ? token : undefined,
  };
}
