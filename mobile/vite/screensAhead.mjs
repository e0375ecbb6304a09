import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { PAGES } from '../../libs/navigation/src/pages.ts';

const ROOT = join(import.meta.dirname, '../..');
const APP = join(ROOT, 'mobile/src');

/** The line of each entry by its name. */
const linesOf = (file, key) =>
  Object.fromEntries(
    [...readFileSync(join(APP, file), 'utf8').matchAll(new RegExp(`^ +{ ${key}: '(.+?)'.*`, 'gm'))].map(
      ([line, name]) => [name, line],
    ),
  );

/** What is asked for names no ending. */
const fileOf = (asked) =>
  `${join(...(asked.startsWith('.') ? [APP, asked] : [ROOT, asked.replace('@mirvela', 'libs')]))}.`;
const importsIn = (line = '') => [...line.matchAll(/import\('(.+?)'\)/g)].map(([, asked]) => fileOf(asked));

/** The files from which a screen is loaded, by its name. */
export function sources() {
  const blocks = linesOf('blocks.ts', 'type');
  const needs = (line) => [
    ...importsIn(line),
    ...(/ blocks: \[(.*?)\]/.exec(line)?.[1].match(/[\w-]+/g) ?? []).flatMap((type) =>
      importsIn(blocks[type]),
    ),
  ];
  const screens = Object.entries(linesOf('screens.ts', 'name')).map(([name, line]) => [name, needs(line)]);
  const { MainTab: frame } = Object.fromEntries(screens);
  const tabs = Object.entries(linesOf('tabs.ts', 'name')).map(([name, line]) => [
    name,
    [...frame, ...needs(line)],
  ]);
  return Object.fromEntries([...screens, ...tabs]);
}

/** The scripts of a build, by their names. */
export const chunksIn = (output) =>
  new Map(output.filter(({ type }) => type === 'chunk').map((chunk) => [chunk.fileName, chunk]));

/** The scripts of which the given files are part, and all that must be there before, without those of the start. */
export function scriptsFor(files, chunks) {
  const start = new Set();
  const found = new Set();
  const add = (chunk, to) => {
    if (!chunk || start.has(chunk) || to.has(chunk)) return;
    to.add(chunk);
    for (const name of chunk.imports) add(chunks.get(name), to);
  };
  for (const chunk of chunks.values()) if (chunk.isEntry) add(chunk, start);
  for (const file of files)
    add(
      [...chunks.values()].find(({ moduleIds }) => moduleIds.some((id) => id.startsWith(file))),
      found,
    );
  return [...found].map(({ fileName }) => fileName);
}

/** Runs in the page: fetches the scripts of the screen at its address, or of the sign-in, and then the fonts. */
function fetchScreen(names, screens, fonts) {
  let session;
  try {
    session = localStorage.getItem('persist:root');
  } catch {}
  const screen = session?.includes('access') ? location.pathname.split('/')[1] : 'join';
  const known = new Map(screens);
  const add = (link) => document.head.append(Object.assign(document.createElement('link'), link));
  for (const script of known.get(screen) ?? known.get('home'))
    add({ rel: 'modulepreload', crossOrigin: '', href: `/${names[script] ?? script}` });
  for (const font of fonts) add({ rel: 'preload', as: 'font', crossOrigin: '', href: `/${font}` });
}

/** In these every screen writes. */
const FONT = /FD-(Regular|Bold)-persian.*\.woff2$/;

/** The icons with which the first screens begin. */
const ICONS = ['controls', 'people', 'tabs', 'topics'].map((group) =>
  fileOf(`@mirvela/ui/src/icons/drawings/${group}`),
);

/** What the service worker gets of a new release before that is opened: what stands first, with a connection or without. */
function firstFiles(bundle, chunks, fonts) {
  const { Home, Join, NoInternet } = sources();
  const pictures = Object.keys(bundle).filter((name) => /\/NoInternet-.*\.png$/.test(name));
  return [...scriptsFor([...Home, ...Join, ...NoInternet, ...ICONS], chunks), ...fonts, ...pictures];
}

/**
 * The first thing that the start does is to fetch the screen that the address opens: the line would rest while all the
 * rest of the start runs.
 */
export const screensAhead = {
  name: 'screens-ahead',
  generateBundle: {
    order: 'post',
    handler(_, bundle) {
      const chunks = chunksIn(Object.values(bundle));
      const entry = [...chunks.values()].find(({ isEntry }) => isEntry);
      // The bundler's own list of all scripts that are fetched later.
      const lines = entry.code.split('\n');
      const line = lines.findIndex((text) => text.startsWith('const __vite__mapDeps='));
      const names = JSON.parse(/\.f=(\[.*?\])/.exec(lines[line])[1]);
      const files = sources();
      const { MAIN_TAB, ...others } = PAGES;
      const screens = [...Object.values(MAIN_TAB.STACK), ...Object.values(others)]
        .filter(({ COMPONENT }) => files[COMPONENT]?.length)
        .map(({ COMPONENT, PATH }) => [
          PATH.split('/')[1],
          scriptsFor(files[COMPONENT], chunks).map((script) =>
            names.includes(script) ? names.indexOf(script) : script,
          ),
        ]);
      const fonts = Object.keys(bundle).filter((name) => FONT.test(name));
      const given = [screens, fonts].map((part) => JSON.stringify(part));
      lines.splice(
        line + 1,
        0,
        `__vite__mapDeps([]);(${fetchScreen})(__vite__mapDeps.f,${given});`.replace(/\n\s*/g, ' '),
      );
      entry.code = lines.join('\n');
      shiftMap(bundle[`${entry.fileName}.map`], line + 1);

      const page = bundle['index.html'];
      const first = firstFiles(bundle, chunks, fonts).map((name) => `/${name}`);
      page.source = String(page.source).replace(
        '</head>',
        `  <meta name="first-files" content="${first.join(' ')}" />\n  $&`,
      );
    },
  },
};

/** Tells a source map of a line that has been put in. */
function shiftMap(map, line) {
  const { mappings, ...rest } = JSON.parse(map.source);
  const lines = mappings.split(';');
  lines.splice(line, 0, '');
  map.source = JSON.stringify({ ...rest, mappings: lines.join(';') });
}
