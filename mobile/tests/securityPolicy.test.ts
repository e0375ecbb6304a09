import { securityPolicy } from '../vite/securityPolicy';

const PAGE = '<script>1</script><script type="module" src="/scripts/start.js"></script>';
const sourcesOf = (settings: object) =>
  Object.fromEntries(
    securityPolicy(PAGE, { EXPO_PUBLIC_FLAVOUR: 'production', ...settings })
      .split('; ')
      .map((rule) => [rule.split(' ')[0], rule.split(' ').slice(1)]),
  );

test("a page runs its own scripts, by hash where they stand in it, and its services' alone", () => {
  const own = sourcesOf({})['script-src'];
  expect(own).toEqual([
    "'self'",
    "'sha256-a4ayc/80/OGda4BO/1o/V0etpOqiLx1JwB5S3beHW0s='",
    expect.any(String),
  ]);
  const { 'script-src': scripts } = sourcesOf({
    EXPO_PUBLIC_GAPIFY_URL: 'https://chat.example',
    EXPO_PUBLIC_FIREBASE: '{}',
  });
  expect(scripts).toEqual([...own, 'https://chat.example/sdk.js', 'https://www.googletagmanager.com/gtag/']);
});

test.each([
  ['SENTRY_DSN', 'https://key@crashes.example/35', ['https://crashes.example']],
  ['MAP_STYLE_URL', 'https://map.example/style.json?key=1', ['https://map.example']],
  ['MAP_HOSTS', 'a.example, b.example', ['a.example', 'b.example']],
  ['GAPIFY_URL', 'https://chat.example/widget', ['https://chat.example']],
  ['FIREBASE', '{}', ['https://fcmregistrations.googleapis.com']],
])('with %s set the page may ask its host', (name, value, hosts) => {
  const before = sourcesOf({})['connect-src'];
  for (const host of hosts) expect(before).not.toContain(host);
  expect(sourcesOf({ [`EXPO_PUBLIC_${name}`]: value })['connect-src']).toEqual(expect.arrayContaining(hosts));
});
