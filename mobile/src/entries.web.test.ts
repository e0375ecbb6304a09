/*
 * Protects the public names of the entry files and the rule about who may import them. The first
 * tests load the entry modules and compare their exports with fixed expectations. The later ones
 * work on source code instead: one searches the data library for hooks and looks for each in the
 * entry file, and one runs ESLint on an invented screen.
 */
import { spawnSync } from 'node:child_process';
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import * as data from '@mirvela/data/src/hooks';
import i18n, { Namespace } from '@mirvela/i18n';
import * as all from '@mirvela/ui/src/all';
import * as hooks from '@mirvela/ui/src/hooks';
import * as components from './components';
import * as modals from './modals';
import * as shared from './shared';

/**
 * Splits at any whitespace, so the lists above can wrap over several lines. Trimming first
 * prevents empty names at both ends.
 */
const toSortedNames = (names: string) => names.trim().split(/\s+/).sort();

// Other programs import these names, so none may be removed or renamed. The tables in `components.web.test.tsx` and
// `shared.web.test.tsx` also contain the props.
test.each([
  [
    'all',
    all,
    `
    Page usePage ErrorState ErrorStateMode Spinner StatusBar PAGE Card EmptyState Skeleton
    SkeletonContainer HeaderBanner Image ImageLoadingType Carousel ZoomableImage Button Divider
    StatusBadge Badge EmojiChip Notice OnlineBadge Chips ProgressBar Chart PercentageBar Avatar Price
    Input SearchInput CancelMode SelectInput TagSelector Switch Accordion Radio RadioButton RadioGroup
    CheckBox NumberSelector Timer WheelPicker TimeProgress StepProgress Stepper List Dots NextChevron
    Empty PartnerEmpty NO_INTERNET UNDER_CONSTRUCTION PARTNER_NO_INTERNET PARTNER_UNDER_CONSTRUCTION
    AVATAR MAN_AVATAR DISCOUNT_EMPTY_STATE Slider
    `,
  ],
  [
    'hooks',
    hooks,
    `
    useMobileFilter useFilter useAsyncMemo useThrottle useRerender useDelayUnmount useUpdateEffect
    useSeenItems useWebSeenItems useCarouselDataLayers SendBannerGa4DataLayer
    `,
  ],
  [
    'modals',
    modals,
    'AddressListModal CommunityTermsModal ConfirmModal EditInfoModal InputFieldModal PickerModal ChooseAddressModal',
  ],
])('the entry file "%s" exports exactly the expected names', (_title, entry, expectedNames) => {
  expect(Object.keys(entry).sort()).toEqual(toSortedNames(expectedNames));
  // An export can exist as a key and still have the value undefined, which the comparison of names
  // wouldn't notice.
  expect(Object.entries(entry).filter(([, value]) => value === undefined)).toEqual([]);
});

test('`shared` and `components` export different `OriginalBadge` components, each with its texts', () => {
  expect(shared.OriginalBadge).not.toBe(components.OriginalBadge);
  expect(shared.fa.COMPONENTS.E_COMMERCE.ORIGINAL_BADGE.TITLE).toBe('اصل');
  expect(i18n.hasResourceBundle('fa', Namespace.UI)).toBe(true);
});

/**
 * Two levels above mobile/src, where both `libs` and `node_modules` are.
 */
const ROOT = join(__dirname, '../..');

/** Hooks that are only parts of other hooks. */
const PARTS_OF_HOOKS = ['useAddressChangeMutation', 'useUpdateReactions'];

test('the entry file of the data library exports all hooks of all domains', () => {
  const folder = join(ROOT, 'libs/data/src');
  // The names are paths relative to `folder`, so the filter skips the top-level folders client,
  // query and store, and also test files. The search finds only declarations that start a line
  // with `export const use` or `export function use`, not lists such as `export { useName }`.
  const hookNames = readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((name) => /\.tsx?$/.test(name) && !/^(client|query|store)\/|\.test\./.test(name))
    .flatMap((name) => [
      ...readFileSync(join(folder, name), 'utf8').matchAll(/^export (?:const|function) (use\w+)/gm),
    ])
    .map(([, name]) => name ?? '');
  // Fails if the search finds far too few hooks, for example because the folder layout or the
  // style of the declarations has changed.
  expect(hookNames.length).toBeGreaterThan(200);
  // `buildLayoutUrl` isn't a hook, so the search can't find it and it is added by hand.
  const missingNames = [...hookNames, 'buildLayoutUrl'].filter((name) => !(name in data));
  // Works in both directions: a new hook that isn't exported fails, and so does an exported hook
  // that is still in the list. Only the left side is sorted, so the list must stay in alphabetical
  // order.
  expect(missingNames.sort()).toEqual(PARTS_OF_HOOKS);
});

test('ESLint forbids screens to import the entry files', () => {
  const screen = `
    import '@mirvela/chat/src/all';
    import '@mirvela/data/src/hooks';
    import '@mirvela/shop/src/all';
    import '@mirvela/shop/src/seller';
    import '@mirvela/ui/src/all';
    import '@mirvela/ui/src/hooks';
    import '../components';
    import '../modals';
    import '../shared';
    import '@mirvela/ui/src/hooks/useThrottle';
  `;
  // ESLint reads the code from the standard input and applies the rules for this path. The file
  // doesn't need to exist.
  const args = ['--stdin', '--stdin-filename', 'mobile/src/shop/Screen.tsx', '--format', 'json'];
  const eslint = join(ROOT, 'node_modules/eslint/bin/eslint.js');
  // ESLint exits with an error status when it reports errors. `spawnSync` doesn't throw then, so
  // the output can still be read.
  const { stdout } = spawnSync(process.execPath, [eslint, ...args], { cwd: ROOT, input: screen });
  const [{ messages }] = JSON.parse(String(stdout));
  expect(messages.map(({ line }: { line: number }) => line)).toEqual([2, 3, 4, 5, 6, 7, 8, 9, 10]);
}, 60_000);
