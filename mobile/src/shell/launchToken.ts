const KEY = 'mirToken';

/** Parts an address from the one-time token with which it signs its user in. Two tokens are none. */
export function extractLaunchToken(opened: string): { url: string; token?: string } {
  const [, page = '', query = '', hash = ''] = opened.match(/^([^?#]*)\??([^#]*)(.*)$/s) ?? [];
  const rest = query.split('&').filter((pair) => pair && !pair.startsWith(`${KEY}=`));
  const [token, second] = new URLSearchParams(query).getAll(KEY);
  return {
    url: `${page}${rest.length ? `?${rest.join('&')}` : ''}${hash}`,
    token: second === undefined && token ? token : undefined,
  };
}
