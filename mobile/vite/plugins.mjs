import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { join, relative } from 'node:path';
import { transformAsync } from '@babel/core';
import { getCachedFile } from './getCachedFile.mjs';
import { getSourcePathsByScreen } from './getSourcePathsByScreen.mjs';
import { findChunkFiles, getChunksByFile } from './preloadPlugin.mjs';

const require = createRequire(import.meta.url);

// "<T>" is a type assertion in .ts files and a JSX element in all others, so .ts files are parsed without JSX.
const getParserPlugins = (path) => [
  ...(/\.tsx?$/.test(path) ? ['typescript'] : []),
  ...(path.endsWith('.ts') ? [] : ['jsx']),
];

const ROOT = join(import.meta.dirname, '../..');
const compilerVersions = ['@babel/core', 'babel-plugin-react-compiler', 'react-native-worklets'].map(
  (packageName) => require(`${packageName}/package.json`).version,
);

async function compile(code, path) {
  const isAppCode = !path.includes('/node_modules/');
  const { code: compiledCode, map } = await transformAsync(code, {
    filename: path,
    babelrc: false,
    configFile: false,
    sourceMaps: true,
    parserOpts: { plugins: getParserPlugins(path) },
    plugins: [
      ...(isAppCode ? [[require.resolve('babel-plugin-react-compiler'), { target: '19' }]] : []),
      [require.resolve('react-native-worklets/plugin'), { omitNativeOnlyData: true }],
    ],
  });
  return { code: compiledCode, map };
}

/** Runs React Compiler and the compiler of Reanimated's worklets, which Metro runs in the phone builds. */
export const compilerPlugin = {
  name: 'compiler',
  enforce: 'pre',
  transform: {
    filter: {
      id: {
        include: [
          /\/(libs|mobile)\/.*\.[jt]sx?$/,
          /\/react-native-reanimated\/.*\.js$/,
          /\/react-native-gesture-handler\/.*\.js$/,
          /\/react-native-worklets\/.*\.js$/,
        ],
      },
    },
    async handler(code, moduleId) {
      const [path] = moduleId.split('?');
      if (path.includes('/node_modules/') && !code.includes('worklet')) return undefined;
      // Compiling takes most of the build's time, so reuse the results for files that haven't changed.
      const resultFile = await getCachedFile(
        (inputsHash) => `compilers/${inputsHash}.json`,
        // React Compiler creates larger code in development, which must not get into other builds.
        [compilerVersions, compile.toString(), process.env.NODE_ENV, relative(ROOT, path), code],
        async () => JSON.stringify(await compile(code, path)),
      );
      return JSON.parse(readFileSync(resultFile, 'utf8'));
    },
  },
};

/** Adds width and height to imported PNG files, as Metro does for phones. Both are stored in the file's header. */
export const pngPlugin = {
  name: 'png',
  enforce: 'pre',
  transform: {
    filter: { id: /\.png$/ },
    handler(_, path) {
      const header = readFileSync(path).subarray(0, 24);
      return {
        code: `import uri from ${JSON.stringify(`${path}?url`)};
export default { uri, width: ${header.readUInt32BE(16)}, height: ${header.readUInt32BE(20)}, toString: () => uri };`,
        map: { mappings: '' },
        moduleType: 'js',
      };
    },
  },
};

/** Expo imports files that contain only types, but without `import type`. Replace them with empty modules. */
export const expoTypesPlugin = {
  name: 'expo-types',
  enforce: 'pre',
  load: {
    filter: { id: /\/expo-modules-core\/src\/ts-declarations\// },
    handler: () => ({ code: 'export {}', moduleType: 'js' }),
  },
};

const GESTURE_HANDLER_FOLDER = '/react-native-gesture-handler/';
/**
 * Parts of libraries that the app doesn't use, but that would be in the bundle. When a file imports one of them, it
 * gets the file `replacement` instead. `importerPathPart` is a part of the importing file's path.
 */
const REPLACEMENTS = [
  // Gesture handlers of an old API, which need Hammer.js.
  {
    importerPathPart: GESTURE_HANDLER_FOLDER,
    importedPathPattern: /\/web_hammer\//,
    replacement: 'empty.js',
  },
  // These two modules each import a whole library, but use only a few functions of it.
  {
    importerPathPart: GESTURE_HANDLER_FOLDER,
    importedPathPattern: /\/reanimatedWrapper$/,
    replacement: 'reanimatedWrapper.js',
  },
  {
    importerPathPart: '/react-native-reanimated/',
    importedPathPattern: /\/webUtils(\.js)?$/,
    replacement: 'webUtils.js',
  },
  // FlatList and the virtualized lists behind it. The app has its own list component.
  {
    importerPathPart: `${GESTURE_HANDLER_FOLDER}lib/module/findNodeHandle`,
    importedPathPattern: /^react-native-web$/,
    replacement: 'empty.js',
  },
  {
    importerPathPart: '/react-native-reanimated/',
    importedPathPattern: /\/component\/FlatList/,
    replacement: 'empty.js',
  },
  // Layout animations (`entering`, `exiting`), which observe every change of the page's DOM.
  {
    importerPathPart: '/createAnimatedComponent/',
    importedPathPattern: /\/layoutReanimation\//,
    replacement: 'empty.js',
  },
  {
    importerPathPart: '/react-native-web/',
    importedPathPattern: /\/Animated(Flat|Section)List/,
    replacement: 'empty.js',
  },
  // React Navigation's own headers and tab bar, which also import a library for colours.
  {
    importerPathPart: '/@react-navigation/',
    importedPathPattern: /\/(BottomTabBar|Header|HeaderBackButton)\.js$/,
    replacement: 'empty.js',
  },
  // React Native Screens wraps native views, which browsers don't have.
  {
    importerPathPart: '/bottom-tabs/lib/module/views/ScreenFallback',
    importedPathPattern: /^react-native-screens$/,
    replacement: 'empty.js',
  },
  // The Animated library of React Native Web. In browsers, screens and tabs change without an animation.
  ...[
    'elements/lib/module/Background',
    'native-stack/lib/module/views/',
    'bottom-tabs/lib/module/views/',
    'bottom-tabs/lib/module/utils/',
  ].map((path) => ({
    importerPathPart: `/@react-navigation/${path}`,
    importedPathPattern: /^react-native-web$|\/TransitionPresets\.js$/,
    replacement: 'instantTransitions.js',
  })),
  // Press events on SVG shapes. The app handles presses on the parent view instead.
  {
    importerPathPart: '/react-native-svg/',
    importedPathPattern: /\/SvgTouchableMixin$/,
    replacement: 'empty.js',
  },
  // Axios' adapter for `fetch`. The app uses XMLHttpRequest, which reports the progress of uploads.
  { importerPathPart: '/axios/', importedPathPattern: /^\.\/fetch\.js$/, replacement: 'empty.js' },
];

const usedReplacements = new Set();
export const forgetUsedReplacements = () => usedReplacements.clear();
/** Returns the rules that have replaced nothing since the build started. */
export const findUnusedReplacements = () => REPLACEMENTS.filter((rule) => !usedReplacements.has(rule));

/** Replaces unused parts of libraries, so that the first download is smaller. */
export const replacementPlugin = {
  name: 'replacements',
  enforce: 'pre',
  resolveId: {
    filter: { id: REPLACEMENTS.map(({ importedPathPattern }) => importedPathPattern) },
    handler(importPath, importerPath) {
      const rule = REPLACEMENTS.find(
        ({ importerPathPart, importedPathPattern }) =>
          importerPath?.includes(importerPathPart) && importedPathPattern.test(importPath),
      );
      if (!rule) return undefined;
      usedReplacements.add(rule);
      return join(import.meta.dirname, 'replacements', rule.replacement);
    },
  },
};

/** Text replacements in React Native Web's StyleSheet: `create` stores a marker, and the first use creates the CSS. */
const STYLE_SHEET_EDITS = [
  ['compiledStyles = compileAndInsertAtomic(styleObj);', 'compiledStyles = NOT_COMPILED;'],
  [
    'var compiledStyle = staticStyleMap.get(style);',
    `$&
      if (compiledStyle === NOT_COMPILED) {
        compiledStyle = compileAndInsertAtomic(style);
        staticStyleMap.set(style, compiledStyle);
      }`,
  ],
  ['var staticStyleMap = new WeakMap();', '$&\nvar NOT_COMPILED = {};'],
];

/**
 * Creates the CSS of a style when it is first rendered. Otherwise the app's start would create the CSS of all styles.
 */
export const lazyStylesPlugin = {
  name: 'lazy-styles',
  transform: {
    filter: { id: /\/react-native-web\/dist\/exports\/StyleSheet\/index\.js$/ },
    handler(code) {
      return STYLE_SHEET_EDITS.reduce((editedCode, [searchText, replacement]) => {
        if (!editedCode.includes(searchText))
          this.error(
            `React Native Web's StyleSheet no longer contains "${searchText}". Correct this text in STYLE_SHEET_EDITS in ` +
              'mobile/vite/plugins.mjs, so that styles are still compiled when they are first used.',
          );
        return editedCode.replace(searchText, replacement);
      }, code);
    },
  },
};

/**
 * Makes Chromium compile the scripts of the start and the home screen completely while they download, outside the
 * main thread. Most of their functions run before the cycle dial is visible. For other scripts this would waste time,
 * because many of their functions are never called.
 */
export const eagerCompilationPlugin = {
  name: 'eager-compilation',
  generateBundle: {
    order: 'post',
    handler(_, bundle) {
      const chunksByFile = getChunksByFile(Object.values(bundle));
      const homeFiles = findChunkFiles(getSourcePathsByScreen().Home, chunksByFile);
      for (const chunk of chunksByFile.values()) {
        if (!chunk.isEntry && !homeFiles.includes(chunk.fileName)) continue;
        chunk.code = `//# allFunctionsCalledOnLoad\n${chunk.code}`;
        // The code moved down by one line, so the source map needs an empty first line.
        const sourceMap = bundle[`${chunk.fileName}.map`];
        const { mappings, ...otherFields } = JSON.parse(sourceMap.source);
        sourceMap.source = JSON.stringify({ ...otherFields, mappings: `;${mappings}` });
      }
    },
  },
};
