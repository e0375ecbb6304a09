import { createSecurityPolicy } from '../vite/createSecurityPolicy';

const HTML = '<script>1</script><script type="module" src="/scripts/start.js"></script>';
const getSourcesByDirective = (settings: object) =>
  Object.fromEntries(
    createSecurityPolicy(HTML, { EXPO_PUBLIC_FLAVOUR: 'production', ...settings })
      .split('; ')
      .map((directive) => [directive.split(' ')[0], directive.split(' ').slice(1)]),
  );

test("allows the app's scripts, its inline scripts by hash, and scripts of the configured services only", () => {
  const defaultSources = getSourcesByDirective({})['script-src'];
  expect(defaultSources).toEqual([
    "'self'",
    "'sha256-a4ayc/80/OGda4BO/1o/V0etpOqiLx1JwB5S3beHW0s='",
    expect.any(String),
  ]);
  const { 'script-src': sourcesWithServices } = getSourcesByDirective({
    EXPO_PUBLIC_GAPIFY_URL: 'https://chat.example',
    EXPO_PUBLIC_FIREBASE: '{}',
  });
  expect(sourcesWithServices).toEqual([
    ...defaultSources,
    'https://chat.example/sdk.js',
    'https://www.googletagmanager.com/gtag/',
  ]);
});

test.each([
  ['SENTRY_DSN', 'https://key@crashes.example/35', ['https://crashes.example']],
  ['MAP_STYLE_URL', 'https://map.example/style.json?key=1', ['https://map.example']],
  ['MAP_HOSTS', 'a.example, b.example', ['a.example', 'b.example']],
  ['GAPIFY_URL', 'https://chat.example/widget', ['https://chat.example']],
  ['FIREBASE', '{}', ['https://fcmregistrations.googleapis.com']],
])('allows requests to the host of %s only if this setting has a value', (settingName, value, hosts) => {
  const defaultSources = getSourcesByDirective({})['connect-src'];
  for (const host of hosts) expect(defaultSources).not.toContain(host);
  expect(getSourcesByDirective({ [`EXPO_PUBLIC_${settingName}`]: value })['connect-src']).toEqual(
    expect.arrayContaining(hosts),
  );
});
