import { createHostPattern } from './createHostPattern';

const match = createHostPattern(['maps.mirvela.app', ' tiles.mirvela.app', 'localhost:8080']);

test.each([
  ['https://maps.mirvela.app/style.json', true],
  ['https://tiles.mirvela.app?z=1', true],
  ['http://localhost:8080/map/style.json', true],
  ['http://localhost:80801/map/style.json', false],
  ['https://fonts.example.com/a?from=https://maps.mirvela.app/', false],
  ['https://maps.mirvela.app.example.com/', false],
  ['https://maps.mirvela.app@example.com/', false],
  ['https://mapsxmirvela.app/', false],
])('whether %s may see the key: %s', (address, may) => {
  expect(match.test(address)).toBe(may);
});
