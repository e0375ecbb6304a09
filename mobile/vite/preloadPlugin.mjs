import { join } from 'node:path';
import { PAGES } from '../../libs/navigation/src/pages.ts';
import { getSourcePathsByScreen } from './getSourcePathsByScreen.mjs';

const ICONS_FOLDER = join(import.meta.dirname, '../../libs/ui/src/icons/drawings');

export const getChunksByFile = (output) =>
  new Map(output.filter(({ type }) => type === 'chunk').map((chunk) => [chunk.fileName, chunk]));

/**
 * Returns the script files that contain the given sources, and all scripts that these import. Scripts that the page
 * loads at the start anyway are left out.
 */
export function findChunkFiles(sourcePathPrefixes, chunksByFile) {
  const startChunks = new Set();
  const neededChunks = new Set();
  const addWithImports = (chunk, chunks) => {
    if (!chunk || startChunks.has(chunk) || chunks.has(chunk)) return;
    chunks.add(chunk);
    for (const fileName of chunk.imports) addWithImports(chunksByFile.get(fileName), chunks);
  };
  for (const chunk of chunksByFile.values()) if (chunk.isEntry) addWithImports(chunk, startChunks);
  for (const sourcePathPrefix of sourcePathPrefixes) {
    const sourceChunk = [...chunksByFile.values()].find(({ moduleIds }) =>
      moduleIds.some((moduleId) => moduleId.startsWith(sourcePathPrefix)),
    );
    if (!sourceChunk)
      throw new Error(
        `The build contains no file "${sourcePathPrefix}…", so it can't be preloaded. Correct this path in ` +
          'mobile/vite/preloadPlugin.mjs, or how mobile/vite/getSourcePathsByScreen.mjs resolves imports.',
      );
    addWithImports(sourceChunk, neededChunks);
  }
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
const PRELOADED_FONT_PATTERNS = [/FD-Regular-persian.*\.woff2$/, /FD-Bold-persian.*\.woff2$/];
const OFFLINE_PICTURE_PATTERN = /\/NoInternet-.*\.png$/;

/** Returns the built files that match. Throws if there are none, because a missing preload would stay unnoticed. */
function findBuiltFiles(bundle, pattern) {
  const fileNames = Object.keys(bundle).filter((fileName) => pattern.test(fileName));
  if (!fileNames.length)
    throw new Error(
      `No file of the build matches ${pattern}. If the file was renamed, correct the pattern in mobile/vite/preloadPlugin.mjs.`,
    );
  return fileNames;
}

/** Path prefixes of the modules with the icons that the first screens show. */
const FIRST_SCREENS_ICON_PATHS = ['controls', 'people', 'tabs', 'topics'].map((iconSet) =>
  join(ICONS_FOLDER, `${iconSet}.`),
);

/**
 * Lists the files that the service worker downloads when it finds a new release. With them, the home screen, the
 * sign-in and the offline screen open without a connection.
 */
function getOfflineFiles(bundle, chunksByFile, fontFiles) {
  const { Home, Join, NoInternet } = getSourcePathsByScreen();
  const scripts = findChunkFiles(
    [...Home, ...Join, ...NoInternet, ...FIRST_SCREENS_ICON_PATHS],
    chunksByFile,
  );
  return [...scripts, ...fontFiles, ...findBuiltFiles(bundle, OFFLINE_PICTURE_PATTERN)];
}

/** Matches the line in which Vite lists the files of all dynamic imports. */
const DYNAMIC_IMPORTS_LINE_PATTERN = /^const __vite__mapDeps=.*?\.f=(\[.*?\])/;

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
      const lines = entryChunk.code.split('\n');
      const lazyFilesLineIndex = lines.findIndex((line) => DYNAMIC_IMPORTS_LINE_PATTERN.test(line));
      if (lazyFilesLineIndex < 0)
        this.error(
          `${entryChunk.fileName} contains no line that matches ${DYNAMIC_IMPORTS_LINE_PATTERN}. Vite may have changed how it lists lazy ` +
            'files: look for "__vite__mapDeps" in the built file and correct DYNAMIC_IMPORTS_LINE_PATTERN in mobile/vite/preloadPlugin.mjs.',
        );
      const lazyFiles = JSON.parse(DYNAMIC_IMPORTS_LINE_PATTERN.exec(lines[lazyFilesLineIndex])[1]);
      const sourcePathsByScreen = getSourcePathsByScreen();
      const { MAIN_TAB, ...otherPages } = PAGES;
      const scriptsByScreen = [...Object.values(MAIN_TAB.STACK), ...Object.values(otherPages)]
        .filter(({ COMPONENT }) => sourcePathsByScreen[COMPONENT]?.length)
        .map(({ COMPONENT, PATH }) => [
          PATH.split('/')[1],
          findChunkFiles(sourcePathsByScreen[COMPONENT], chunksByFile).map((script) =>
            // An index is shorter than the file name, which keeps the first script small.
            lazyFiles.includes(script) ? lazyFiles.indexOf(script) : script,
          ),
        ]);
      const fontFiles = PRELOADED_FONT_PATTERNS.flatMap((pattern) => findBuiltFiles(bundle, pattern));
      const preloadArguments = [scriptsByScreen, fontFiles].map((argument) => JSON.stringify(argument));
      // Vite fills `__vite__mapDeps.f` at the first call, so call it once before reading the list.
      lines.splice(
        lazyFilesLineIndex + 1,
        0,
        `__vite__mapDeps([]);(${preloadScreen})(__vite__mapDeps.f,${preloadArguments});`.replace(
          /\n\s*/g,
          ' ',
        ),
      );
      entryChunk.code = lines.join('\n');
      insertSourceMapLine(bundle[`${entryChunk.fileName}.map`], lazyFilesLineIndex + 1);

      const page = bundle['index.html'];
      const offlineUrls = getOfflineFiles(bundle, chunksByFile, fontFiles).map((fileName) => `/${fileName}`);
      // The service worker finds these URLs by searching the page's HTML.
      const html = String(page.source);
      if (!html.includes('</head>'))
        this.error(
          'index.html has no "</head>", so mobile/vite/preloadPlugin.mjs can\'t add the list of first files.',
        );
      page.source = html.replace(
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
