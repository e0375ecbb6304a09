import { above, isBarInSight, type Lying, overScreen, withLayer } from './order';

type Named = Lying & { name: string };

/** "dialog" lies over its screen, "sheet" over the whole app. */
const layerOf = (words: string): Named => ({
  name: words,
  isOfScreen: words.startsWith('dialog'),
  isInFront: () => !words.includes('of the last screen'),
  isShown: () => !words.includes('leaving'),
});

const names = (layers: Named[]) => layers.map(({ name }) => name);

// In the order of their opening: who has the keys, what Back closes one after the other, and whose bars messages keep
// clear of.
test.each<[opened: string[], keys: string | undefined, back: string[], bars: string[]]>([
  [[], undefined, [], ['tabs', 'screen']],
  [['dialog'], 'dialog', ['dialog'], ['tabs', 'dialog']],
  [['sheet'], 'sheet', ['sheet'], ['sheet']],
  [['dialog', 'sheet'], 'sheet', ['sheet', 'dialog'], ['sheet']],
  [['sheet', 'dialog'], 'sheet', ['sheet', 'dialog'], ['sheet']],
  [['sheet 1', 'sheet 2'], 'sheet 2', ['sheet 2', 'sheet 1'], ['sheet 2']],
  // It keeps the keys until it has gone. Back goes on at once.
  [['sheet 1', 'sheet 2 leaving'], 'sheet 2 leaving', ['sheet 1'], ['sheet 1']],
  [['dialog leaving'], 'dialog leaving', [], ['tabs', 'screen']],
  [['dialog of the last screen'], undefined, [], ['tabs', 'screen']],
  [['dialog of the last screen', 'sheet'], 'sheet', ['sheet'], ['sheet']],
])('%j', (opened, keys, back, bars) => {
  const layers = opened.map(layerOf).reduce<Named[]>(withLayer, []);
  expect(overScreen(layers).at(-1)?.name).toBe(keys);
  expect(names(above(layers)).reverse()).toEqual(back);

  const isInFront = () => true;
  const all = [
    { name: 'tabs', isInFront, isTabBar: true },
    { name: 'screen', isInFront, isTabBar: false },
    { name: 'the last screen', isInFront: () => false, isTabBar: false },
    ...layers.map((layer) => ({ name: layer.name, layer, isInFront, isTabBar: false })),
  ];
  expect(all.filter((bar) => isBarInSight(layers, bar)).map(({ name }) => name)).toEqual(bars);
});

test('what lies under another layer', () => {
  const [dialog, sheet, leaving] = ['dialog', 'sheet', 'sheet leaving'].map(layerOf);
  const layers = [dialog, sheet, leaving] as Named[];
  expect(layers.map((layer) => names(above(layers, layer)))).toEqual([['sheet'], [], []]);
});
