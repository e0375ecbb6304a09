/*
 * Checks which URLs match the host pattern, including lookalike hosts that must not.
 */
import { createHostPattern } from './createHostPattern';

/**
 * The leading space tests trimming. The port tests that `8080` must match completely, so `80801`
 * is refused.
 */
const hostPattern = createHostPattern(['maps.mirvela.app', ' tiles.mirvela.app', 'localhost:8080']);

test.each([
  ['https://maps.mirvela.app/style.json', true],
  ['https://tiles.mirvela.app?z=1', true],
  ['http://localhost:8080/map/style.json', true],
  ['http://localhost:80801/map/style.json', false],
  ['https://fonts.example.com/a?from=https://maps.mirvela.app/', false],
  ['https://maps.mirvela.app.example.com/', false],
  ['https://maps.mirvela.app@example.com/', false],
  ['https://mapsxmirvela.app/', false],
])('the API key may be sent to %s: %s', (url, isAllowed) => {
  expect(hostPattern.test(url)).toBe(isAllowed);
});
