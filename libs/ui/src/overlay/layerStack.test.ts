import {
  addLayer,
  getLayersOverScreen,
  getVisibleLayersAbove,
  isBarVisible,
  type StackedLayer,
} from './layerStack';

type Named = StackedLayer & { name: string };

/** "dialog" lies over its screen, "sheet" over the whole app. */
const layerOf = (words: string): Named => ({
  name: words,
  belongsToScreen: words.startsWith('dialog'),
  isScreenFocused: () => !words.includes('of the last screen'),
  isVisible: () => !words.includes('leaving'),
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
  const layers = opened.map(layerOf).reduce<Named[]>(addLayer, []);
  expect(getLayersOverScreen(layers).at(-1)?.name).toBe(keys);
  expect(names(getVisibleLayersAbove(layers)).reverse()).toEqual(back);

  const isScreenFocused = () => true;
  const all = [
    { name: 'tabs', isScreenFocused, isTabBar: true },
    { name: 'screen', isScreenFocused, isTabBar: false },
    { name: 'the last screen', isScreenFocused: () => false, isTabBar: false },
    ...layers.map((layer) => ({ name: layer.name, layer, isScreenFocused, isTabBar: false })),
  ];
  expect(all.filter((bar) => isBarVisible(layers, bar)).map(({ name }) => name)).toEqual(bars);
});

test('what lies under another layer', () => {
  const [dialog, sheet, leaving] = ['dialog', 'sheet', 'sheet leaving'].map(layerOf);
  const layers = [dialog, sheet, leaving] as Named[];
  expect(layers.map((layer) => names(getVisibleLayersAbove(layers, layer)))).toEqual([['sheet'], [], []]);
});
