import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { PAGES } from '../../libs/navigation/src/pages.ts';

const ROOT = join(import.meta.dirname, '../..');
const APP_SOURCES = join(ROOT, 'mobile/src');

/** Reads a list such as `screens.ts`, which has one line per entry. Returns the lines by their name or type. */
const readEntryLines = (listFile, key) =>
  Object.fromEntries(
    [
      ...readFileSync(join(APP_SOURCES, listFile), 'utf8').matchAll(
        new RegExp(`^ +{ ${key}: '(.+?)'.*`, 'gm'),
      ),
    ].map(([line, name]) => [name, line]),
  );

/**
 * Returns the path of an imported file up to the dot before its extension, because imports don't name the extension.
 */
const getSourcePrefix = (importPath) =>
  `${join(...(importPath.startsWith('.') ? [APP_SOURCES, importPath] : [ROOT, importPath.replace('@mirvela', 'libs')]))}.`;
const findImports = (line = '') =>
  [...line.matchAll(/import\('(.+?)'\)/g)].map(([, importPath]) => getSourcePrefix(importPath));

/** Maps each screen and tab to the source files that it imports: path prefixes, without the extension. */
export function getScreenSources() {
  const blockLines = readEntryLines('blocks.ts', 'type');
  const findEntrySources = (line) => [
    ...findImports(line),
    ...(/ blocks: \[(.*?)\]/.exec(line)?.[1].match(/[\w-]+/g) ?? []).flatMap((blockType) =>
      findImports(blockLines[blockType]),
    ),
  ];
  const screenSources = Object.entries(readEntryLines('screens.ts', 'name')).map(([name, line]) => [
    name,
    findEntrySources(line),
  ]);
  // Every tab is rendered inside the MainTab screen, so it needs the code of that screen, too.
  const { MainTab: mainTabSources } = Object.fromEntries(screenSources);
  const tabSources = Object.entries(readEntryLines('tabs.ts', 'name')).map(([name, line]) => [
    name,
    [...mainTabSources, ...findEntrySources(line)],
  ]);
  return Object.fromEntries([...screenSources, ...tabSources]);
}

export const getChunksByFile = (output) =>
  new Map(output.filter(({ type }) => type === 'chunk').map((chunk) => [chunk.fileName, chunk]));

/**
 * Returns the script files that contain the given sources, and all scripts that these import. Scripts that the page
 * loads at the start anyway are left out.
 */
export function findChunkFiles(sourcePrefixes, chunksByFile) {
  const startChunks = new Set();
  const neededChunks = new Set();
  const addWithImports = (chunk, chunks) => {
    if (!chunk || startChunks.has(chunk) || chunks.has(chunk)) return;
    chunks.add(chunk);
    for (const fileName of chunk.imports) addWithImports(chunksByFile.get(fileName), chunks);
  };
  for (const chunk of chunksByFile.values()) if (chunk.isEntry) addWithImports(chunk, startChunks);
  for (const sourcePrefix of sourcePrefixes)
    addWithImports(
      [...chunksByFile.values()].find(({ moduleIds }) => moduleIds.some((id) => id.startsWith(sourcePrefix))),
      neededChunks,
    );
  return [...neededChunks].map(({ fileName }) => fileName);
}

/**
 * Runs in the browser: preloads the scripts of the screen in the page's URL, and then the fonts. Without a session,
 * it preloads the sign-in screen. The build copies this function's text and joins its lines, so it can't contain
 * comments.
 */
function preloadScreen(lazyFiles, scriptsByScreen, fontFiles) {
  let storedSession;
  try {
    storedSession = localStorage.getItem('persist:root');
  } catch {}
  const screen = storedSession?.includes('access') ? location.pathname.split('/')[1] : 'join';
  const screenScripts = new Map(scriptsByScreen);
  const addLink = (attributes) =>
    document.head.append(Object.assign(document.createElement('link'), attributes));
  for (const script of screenScripts.get(screen) ?? screenScripts.get('home'))
    addLink({ rel: 'modulepreload', crossOrigin: '', href: `/${lazyFiles[script] ?? script}` });
  for (const fontFile of fontFiles)
    addLink({ rel: 'preload', as: 'font', crossOrigin: '', href: `/${fontFile}` });
}

/** The fonts that every screen uses: the Persian subsets of two weights. */
const PRELOADED_FONT = /FD-(Regular|Bold)-persian.*\.woff2$/;

/** The icons that the first screens show. */
const FIRST_ICON_SOURCES = ['controls', 'people', 'tabs', 'topics'].map((iconSet) =>
  getSourcePrefix(`@mirvela/ui/src/icons/drawings/${iconSet}`),
);

/**
 * Lists the files that the service worker downloads when it finds a new release. With them, the home screen, the
 * sign-in and the offline screen open without a connection.
 */
function getOfflineFiles(bundle, chunksByFile, fontFiles) {
  const { Home, Join, NoInternet } = getScreenSources();
  const offlinePictures = Object.keys(bundle).filter((fileName) => /\/NoInternet-.*\.png$/.test(fileName));
  const scripts = findChunkFiles([...Home, ...Join, ...NoInternet, ...FIRST_ICON_SOURCES], chunksByFile);
  return [...scripts, ...fontFiles, ...offlinePictures];
}

/**
 * Inserts `preloadScreen` at the top of the first script. Without it, the download of the first screen would begin
 * only after the rest of that script has run.
 */
export const preloadPlugin = {
  name: 'preload',
  generateBundle: {
    order: 'post',
    handler(_, bundle) {
      const chunksByFile = getChunksByFile(Object.values(bundle));
      const entryChunk = [...chunksByFile.values()].find(({ isEntry }) => isEntry);
      // Vite writes the list of all lazy files into this line. Indexes into it are shorter than file names.
      const lines = entryChunk.code.split('\n');
      const lazyFilesLine = lines.findIndex((line) => line.startsWith('const __vite__mapDeps='));
      const lazyFiles = JSON.parse(/\.f=(\[.*?\])/.exec(lines[lazyFilesLine])[1]);
      const screenSources = getScreenSources();
      const { MAIN_TAB, ...otherPages } = PAGES;
      const scriptsByScreen = [...Object.values(MAIN_TAB.STACK), ...Object.values(otherPages)]
        .filter(({ COMPONENT }) => screenSources[COMPONENT]?.length)
        .map(({ COMPONENT, PATH }) => [
          PATH.split('/')[1],
          findChunkFiles(screenSources[COMPONENT], chunksByFile).map((script) =>
            lazyFiles.includes(script) ? lazyFiles.indexOf(script) : script,
          ),
        ]);
      const fontFiles = Object.keys(bundle).filter((fileName) => PRELOADED_FONT.test(fileName));
      const preloadArguments = [scriptsByScreen, fontFiles].map((argument) => JSON.stringify(argument));
      // Vite fills `__vite__mapDeps.f` at the first call, so call it once before reading the list.
      lines.splice(
        lazyFilesLine + 1,
        0,
        `__vite__mapDeps([]);(${preloadScreen})(__vite__mapDeps.f,${preloadArguments});`.replace(
          /\n\s*/g,
          ' ',
        ),
      );
      entryChunk.code = lines.join('\n');
      insertSourceMapLine(bundle[`${entryChunk.fileName}.map`], lazyFilesLine + 1);

      const page = bundle['index.html'];
      const offlineUrls = getOfflineFiles(bundle, chunksByFile, fontFiles).map((fileName) => `/${fileName}`);
      // The service worker finds these URLs by searching the page's HTML.
      page.source = String(page.source).replace(
        '</head>',
        `  <meta name="first-files" content="${offlineUrls.join(' ')}" />\n  $&`,
      );
    },
  },
};

/**
 * Adds an empty line to a source map. Otherwise crash reports would name wrong lines after an inserted line of code.
 */
function insertSourceMapLine(sourceMap, lineIndex) {
  const { mappings, ...otherFields } = JSON.parse(sourceMap.source);
  const mappingLines = mappings.split(';');
  mappingLines.splice(lineIndex, 0, '');
  sourceMap.source = JSON.stringify({ ...otherFields, mappings: mappingLines.join(';') });
}
