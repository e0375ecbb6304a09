import {
  addLayer,
  getLayersOverFocusedScreen,
  getVisibleLayersAbove,
  isBarVisible,
  type OverlayLayer,
} from './layerStack';

type NamedLayer = OverlayLayer & { name: string };

/** Creates a layer from its description. A "dialog" covers its own screen, a "sheet" the whole app. */
const createLayer = (description: string): NamedLayer => ({
  name: description,
  coversOnlyItsScreen: description.startsWith('dialog'),
  isScreenFocused: () => !description.includes('of the previous screen'),
  isVisible: () => !description.includes('closing'),
});

const getNames = (layers: NamedLayer[]) => layers.map(({ name }) => name);

// `opened` lists the layers in the order in which they open, `closedByBack` in the order in which Back closes them.
test.each<
  [opened: string[], focused: string | undefined, closedByBack: string[], visibleBarOwners: string[]]
>([
  [[], undefined, [], ['tabs', 'screen']],
  [['dialog'], 'dialog', ['dialog'], ['tabs', 'dialog']],
  [['sheet'], 'sheet', ['sheet'], ['sheet']],
  [['dialog', 'sheet'], 'sheet', ['sheet', 'dialog'], ['sheet']],
  [['sheet', 'dialog'], 'sheet', ['sheet', 'dialog'], ['sheet']],
  [['sheet 1', 'sheet 2'], 'sheet 2', ['sheet 2', 'sheet 1'], ['sheet 2']],
  // A closing layer keeps the keyboard focus until it unmounts, but Back already closes the next layer.
  [['sheet 1', 'sheet 2 closing'], 'sheet 2 closing', ['sheet 1'], ['sheet 1']],
  [['dialog closing'], 'dialog closing', [], ['tabs', 'screen']],
  [['dialog of the previous screen'], undefined, [], ['tabs', 'screen']],
  [['dialog of the previous screen', 'sheet'], 'sheet', ['sheet'], ['sheet']],
])(
  'with %j open, the focus, Back and the visible bars follow the order of the layers',
  (opened, focused, closedByBack, visibleBarOwners) => {
    const layers = opened.map(createLayer).reduce<NamedLayer[]>(addLayer, []);
    expect(getLayersOverFocusedScreen(layers).at(-1)?.name).toBe(focused);
    expect(getNames(getVisibleLayersAbove(layers)).reverse()).toEqual(closedByBack);

    const isScreenFocused = () => true;
    const bars = [
      { name: 'tabs', isScreenFocused, isTabBar: true },
      { name: 'screen', isScreenFocused, isTabBar: false },
      { name: 'previous screen', isScreenFocused: () => false, isTabBar: false },
      ...layers.map((layer) => ({ name: layer.name, layer, isScreenFocused, isTabBar: false })),
    ];
    expect(bars.filter((bar) => isBarVisible(layers, bar)).map(({ name }) => name)).toEqual(visibleBarOwners);
  },
);

test('a layer is covered by visible layers above it, but not by one that is closing', () => {
  const [dialog, sheet, closingSheet] = ['dialog', 'sheet', 'sheet closing'].map(createLayer);
  const layers = [dialog, sheet, closingSheet] as NamedLayer[];
  expect(layers.map((layer) => getNames(getVisibleLayersAbove(layers, layer)))).toEqual([['sheet'], [], []]);
});
