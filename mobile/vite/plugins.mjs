import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { join, relative } from 'node:path';
import { transformAsync } from '@babel/core';
import { kept } from './kept.mjs';
import { chunksIn, scriptsFor, sources } from './screensAhead.mjs';

const require = createRequire(import.meta.url);
const beside = (name) => join(import.meta.dirname, name);

// What the compilers read beyond plain JavaScript. A "<T>" is a type in a .ts file and an element in all others.
const syntax = (path) => [
  ...(/\.tsx?$/.test(path) ? ['typescript'] : []),
  ...(path.endsWith('.ts') ? [] : ['jsx']),
];

const ROOT = join(import.meta.dirname, '../..');
const versions = ['@babel/core', 'babel-plugin-react-compiler', 'react-native-worklets'].map(
  (name) => require(`${name}/package.json`).version,
);

async function compile(code, path) {
  const isOwn = !path.includes('/node_modules/');
  const { code: compiled, map } = await transformAsync(code, {
    filename: path,
    babelrc: false,
    configFile: false,
    sourceMaps: true,
    parserOpts: { plugins: syntax(path) },
    plugins: [
      ...(isOwn ? [[require.resolve('babel-plugin-react-compiler'), { target: '19' }]] : []),
      [require.resolve('react-native-worklets/plugin'), { omitNativeOnlyData: true }],
    ],
  });
  return { code: compiled, map };
}

/** Own code goes through the compilers that phones use too: React's, and the one of the animation library. */
export const compilers = {
  name: 'compilers',
  enforce: 'pre',
  transform: {
    filter: {
      id: {
        include: [
          /\/(libs|mobile)\/.*\.[jt]sx?$/,
          /\/react-native-(reanimated|gesture-handler|worklets)\/.*\.js$/,
        ],
      },
    },
    async handler(code, id) {
      const [path] = id.split('?');
      if (path.includes('/node_modules/') && !code.includes('worklet')) return undefined;
      // The compilers take most of a build's time, and few files change between two builds.
      const file = await kept(
        (key) => `compilers/${key}.json`,
        [versions, compile.toString(), relative(ROOT, path), code],
        async () => JSON.stringify(await compile(code, path)),
      );
      return JSON.parse(readFileSync(file, 'utf8'));
    },
  },
};

/** Bitmaps know their size, as on phones. It stands in the head of a PNG file. */
export const bitmaps = {
  name: 'bitmaps',
  enforce: 'pre',
  transform: {
    filter: { id: /\.png$/ },
    handler(_, path) {
      const head = readFileSync(path).subarray(0, 24);
      return {
        code: `import uri from ${JSON.stringify(`${path}?url`)};
export default { uri, width: ${head.readUInt32BE(16)}, height: ${head.readUInt32BE(20)}, toString: () => uri };`,
        map: { mappings: '' },
        moduleType: 'js',
      };
    },
  },
};

/** Expo's sources import files that hold types alone, without saying so. */
export const expoTypes = {
  name: 'expo-types',
  enforce: 'pre',
  load: {
    filter: { id: /\/expo-modules-core\/src\/ts-declarations\// },
    handler: () => ({ code: 'export {}', moduleType: 'js' }),
  },
};

const GESTURES = '/react-native-gesture-handler/';
/** What packages bring along and nothing here uses: who asks for what, and what it gets instead. */
const UNUSED = [
  // Handlers of an earlier time.
  { by: GESTURES, asks: /\/web_hammer\//, gets: 'nothing.js' },
  // Whole libraries, for three functions of each.
  { by: GESTURES, asks: /\/reanimatedWrapper$/, gets: 'motion.js' },
  { by: '/react-native-reanimated/', asks: /\/webUtils(\.js)?$/, gets: 'webStyles.js' },
  // Lists, and with them all that draws long ones. The app has its own.
  { by: `${GESTURES}lib/module/findNodeHandle`, asks: /^react-native-web$/, gets: 'nothing.js' },
  { by: '/react-native-reanimated/', asks: /\/component\/FlatList/, gets: 'nothing.js' },
  // Ways in which views come and go by themselves, and what watches the whole page for them.
  { by: '/createAnimatedComponent/', asks: /\/layoutReanimation\//, gets: 'nothing.js' },
  { by: '/react-native-web/', asks: /\/Animated(Flat|Section)List/, gets: 'nothing.js' },
  // Headers and tabs, and with them a library that reckons with colours.
  { by: '/@react-navigation/', asks: /\/(BottomTabBar|Header|HeaderBackButton)\.js$/, gets: 'nothing.js' },
  // Browsers have none of the phones' screens.
  { by: '/bottom-tabs/lib/module/views/ScreenFallback', asks: /^react-native-screens$/, gets: 'nothing.js' },
  // The toolkit's own animations: screens and tabs change at once.
  ...[
    'elements/lib/module/Background',
    'native-stack/lib/module/views/',
    'bottom-tabs/lib/module/views/',
    'bottom-tabs/lib/module/utils/',
  ].map((by) => ({
    by: `/@react-navigation/${by}`,
    asks: /^react-native-web$|\/TransitionPresets\.js$/,
    gets: 'still.js',
  })),
  // Drawings are never pressed themselves: what holds them is.
  { by: '/react-native-svg/', asks: /\/SvgTouchableMixin$/, gets: 'nothing.js' },
  { by: '/axios/', asks: /^\.\/fetch\.js$/, gets: 'nothing.js' },
];

/** Keeps out of the start what would come with it for nothing. */
export const leaveOut = {
  name: 'leave-out',
  enforce: 'pre',
  resolveId: {
    filter: { id: UNUSED.map(({ asks }) => asks) },
    handler(asked, importer) {
      const found = UNUSED.find(({ by, asks }) => importer?.includes(by) && asks.test(asked));
      return found && beside(found.gets);
    },
  },
};

/** In the web toolkit's style sheets: where a style is made into CSS, and where it is looked up. */
const STYLES = [
  ['compiledStyles = compileAndInsertAtomic(styleObj);', 'compiledStyles = LATER;'],
  [
    'var compiledStyle = staticStyleMap.get(style);',
    `$&
      if (compiledStyle === LATER) {
        compiledStyle = compileAndInsertAtomic(style);
        staticStyleMap.set(style, compiledStyle);
      }`,
  ],
  ['var staticStyleMap = new WeakMap();', '$&\nvar LATER = {};'],
];

/** Styles become CSS when something is first drawn with them. Else the start would do it for all that it may ever draw. */
export const stylesWhenDrawn = {
  name: 'styles-when-drawn',
  transform: {
    filter: { id: /\/react-native-web\/dist\/exports\/StyleSheet\/index\.js$/ },
    handler(code) {
      return STYLES.reduce((result, [from, to]) => {
        if (!result.includes(from)) this.error(`The toolkit's style sheets no longer hold "${from}".`);
        return result.replace(from, to);
      }, code);
    },
  },
};

/**
 * Most of what the start and the home screen hold runs before the dial stands. Chromium then compiles these files
 * whole while they arrive, beside the page's own work. Others would only compile what nobody calls.
 */
export const compiledWhole = {
  name: 'compiled-whole',
  generateBundle: {
    order: 'post',
    handler(_, bundle) {
      const chunks = chunksIn(Object.values(bundle));
      const home = scriptsFor(sources().Home, chunks);
      for (const chunk of chunks.values()) {
        if (!chunk.isEntry && !home.includes(chunk.fileName)) continue;
        chunk.code = `//# allFunctionsCalledOnLoad\n${chunk.code}`;
        const map = bundle[`${chunk.fileName}.map`];
        const { mappings, ...rest } = JSON.parse(map.source);
        map.source = JSON.stringify({ ...rest, mappings: `;${mappings}` });
      }
    },
  },
};
