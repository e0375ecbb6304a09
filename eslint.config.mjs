import { readFileSync } from 'node:fs';
import { dirname, relative, resolve } from 'node:path';
import parser from '@babel/eslint-parser';
import reactHooks from 'eslint-plugin-react-hooks';

const root = import.meta.dirname;

// A folder may import only from lines above its own.
const lines = [
  ['libs/core'],
  ['libs/i18n'],
  ['libs/date'],
  ['libs/telemetry'],
  ['libs/data'],
  ['libs/navigation'],
  ['libs/ui'],
  ['libs/calendar', 'libs/layout', 'libs/survey', 'libs/shop'],
  ['libs/payment'],
  ['libs/chat'],
  ['mobile', 'gateway', 'e2e'],
];
// What several features share stays apart, but for the chat, which may use the survey.
const apart = { 'libs/chat': ['libs/calendar', 'libs/layout', 'libs/shop', 'libs/payment'] };
// Journeys start gateways of their own.
const beside = { e2e: ['gateway'] };

// These have an index. From all others a file is imported itself, so that a screen gets no more than it uses.
const indexed = ['core', 'i18n', 'date', 'telemetry', 'navigation', 'gateway'];
// Features of the app are strangers to each other, and to the shell, which brings them together. What several of them
// need lies beneath. The kit page shows them all and isn't in every build.
const beneath = 'common';
const over = ['shell', 'kit'];

// They pass everything on, for programs beside the app. Whoever imports one of them loads all of it.
const entries = [
  'libs/data/src/hooks',
  'libs/shop/src/all',
  'libs/shop/src/seller',
  'libs/ui/src/all',
  'libs/ui/src/hooks',
  'mobile/src/components',
  'mobile/src/modals',
  'mobile/src/shared',
];

const folders = lines.flat();
const folderOf = (path) => folders.find((folder) => relative(root, path).startsWith(`${folder}/`));
const lineOf = (folder) => lines.findIndex((line) => line.includes(folder));
const mayImport = (own, target) =>
  beside[own]?.includes(target) || (lineOf(target) < lineOf(own) && !apart[own]?.includes(target));

/** The folder of the app in which a path lies, or what is imported from beside them: the lists of all features. */
const partOf = (path) => relative(resolve(root, 'mobile/src'), path).match(/^(\w+)(\/|$)/)?.[1];

const withoutEnd = (path) => relative(root, path).replace(/(\/index)?(\.tsx?)?$/, '');
const isEntry = (path) => entries.includes(withoutEnd(path));

const layers = {
  create(context) {
    const own = folderOf(context.filename);
    const check = (node) => {
      const from = node.source?.value;
      if (!own || typeof from !== 'string') return;
      const path = from.startsWith('.') && resolve(dirname(context.filename), from);
      const name = from.startsWith('@mirvela/') && from.split('/')[1];
      const target = path
        ? folderOf(`${path}/`)
        : folders.find((folder) => folder.split('/').at(-1) === name);
      const file = path || (name && resolve(root, target ?? '', from.split('/').slice(2).join('/')));
      if (file && isEntry(file) && !isEntry(context.filename) && !context.filename.includes('.test.'))
        return context.report({ node, message: 'This entry is for other programs. Import the file itself.' });
      if (!target) return;
      if (target === own) {
        if (name || /^src(\/index)?$/.test(relative(resolve(root, own), path)))
          context.report({ node, message: 'Import the file itself, not the index of its own package.' });
        const [feature, other] = [context.filename, path || ''].map(partOf);
        if (feature && other && ![feature, beneath].includes(other) && !over.includes(feature))
          context.report({
            node,
            message: `"${feature}" may not import from "${other}": what both need lies in a library or in "common".`,
          });
      } else if (path) context.report({ node, message: `Import ${target} by its package name.` });
      else if (!mayImport(own, target))
        context.report({ node, message: `${own} may not import from ${target}.` });
      else if (!from.includes('/src/') && !indexed.includes(name))
        context.report({ node, message: `Import the file itself: '${from}/src/…'.` });
    };
    return { 'ImportDeclaration, ImportExpression, ExportNamedDeclaration, ExportAllDeclaration': check };
  },
};

// What the check has kept of its last run holds until the version changes.
const meta = { name: 'app', version: readFileSync(import.meta.filename, 'utf8') };

const STORE =
  "Use '@mirvela/core': its storages take only keys that say whose they are, and signing out clears hers.";

export default [
  { ignores: ['**/dist*/**', '**/.expo/**', '.build/**', 'mobile/{android,ios}/**'] },
  {
    files: ['{mobile,libs,gateway,e2e}/**/*.{ts,tsx}'],
    languageOptions: {
      parser,
      parserOptions: {
        requireConfigFile: false,
        babelOptions: { configFile: false, presets: ['babel-preset-expo'] },
      },
    },
    plugins: { app: { meta, rules: { layers } } },
    rules: { 'app/layers': 'error' },
  },
  {
    files: ['{mobile,libs}/**/*.{ts,tsx}'],
    rules: {
      'no-restricted-syntax': [
        'error',
        {
          selector: 'ExportNamedDeclaration > VariableDeclaration > VariableDeclarator[id.type=/Pattern$/]',
          message: 'Export each by its name: the bundler loses these behind an "export *".',
        },
      ],
    },
  },
  { files: ['{mobile,libs}/**/*.{ts,tsx}'], ...reactHooks.configs.flat.recommended },
  {
    // Gateway and journeys speak of moments only; what the app shows are Jalali days.
    files: ['{mobile,libs}/**/*.{ts,tsx}'],
    rules: {
      'no-restricted-globals': [
        'error',
        {
          name: 'Date',
          message: "Import Date from '@mirvela/date'. The platform's own is written globalThis.Date.",
        },
        ...['localStorage', 'indexedDB', 'caches'].map((name) => ({ name, message: STORE })),
      ],
    },
  },
  {
    files: ['{mobile,libs}/**/*.{ts,tsx}'],
    // It reads the theme before anything is drawn.
    ignores: ['libs/core/src/device/**', 'libs/ui/src/theme/getInitialPreference.web.ts'],
    rules: {
      'no-restricted-properties': [
        'error',
        ...['localStorage', 'sessionStorage', 'indexedDB', 'caches'].map((property) => ({
          object: 'window',
          property,
          message: STORE,
        })),
      ],
      'no-restricted-imports': [
        'error',
        ...['@react-native-async-storage/async-storage', 'expo-secure-store'].map((name) => ({
          name,
          message: STORE,
        })),
      ],
    },
  },
];
