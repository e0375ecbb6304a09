import { readFileSync } from 'node:fs';
import { dirname, relative, resolve } from 'node:path';
import parser from '@babel/eslint-parser';
import reactHooks from 'eslint-plugin-react-hooks';

const ROOT = import.meta.dirname;

// Each folder may import only from folders in the lines above its own.
const LAYERS = [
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
// Exceptions: the layers above would allow these imports, but feature libraries must stay independent of each other.
const FORBIDDEN_IMPORTS = { 'libs/chat': ['libs/calendar', 'libs/layout', 'libs/shop', 'libs/payment'] };
// Exceptions within a layer: the end-to-end tests start gateways, so they import the gateway.
const ALLOWED_IMPORTS = { e2e: ['gateway'] };

// These packages may be imported by their name. Of all other packages, import single files, so that a screen loads
// only the code that it uses.
const PACKAGES_WITH_INDEX = ['core', 'i18n', 'date', 'telemetry', 'navigation', 'gateway'];
// In mobile/src, a feature folder must not import from another feature folder. All of them may import from `common`.
const SHARED_FOLDER = 'common';
// These folders of mobile/src may import from every feature: the shell connects the features, and the kit is a page
// for developers that shows their components.
const FOLDERS_ABOVE_FEATURES = ['shell', 'kit'];

// These files re-export everything for other programs. The app must not import them, because it would load all of it.
const PUBLIC_ENTRIES = [
  'libs/chat/src/all',
  'libs/data/src/hooks',
  'libs/shop/src/all',
  'libs/shop/src/seller',
  'libs/ui/src/all',
  'libs/ui/src/hooks',
  'mobile/src/components',
  'mobile/src/modals',
  'mobile/src/shared',
];
// The hooks in these files can lose or hide changes. The app has its own hooks for the same requests.
const UNPROTECTED_HOOKS = /^libs\/data\/src\/\w+\/hooksForOtherPrograms$/;

const allFolders = LAYERS.flat();
const findFolder = (path) => allFolders.find((folder) => relative(ROOT, path).startsWith(`${folder}/`));
const getLayerIndex = (folder) => LAYERS.findIndex((layer) => layer.includes(folder));
const mayImport = (importingFolder, importedFolder) =>
  ALLOWED_IMPORTS[importingFolder]?.includes(importedFolder) ||
  (getLayerIndex(importedFolder) < getLayerIndex(importingFolder) &&
    !FORBIDDEN_IMPORTS[importingFolder]?.includes(importedFolder));

/**
 * Returns the feature folder in mobile/src that contains the path. Files directly in mobile/src belong to no feature.
 */
const findFeature = (path) => relative(resolve(ROOT, 'mobile/src'), path).match(/^(\w+)(\/|$)/)?.[1];

const removeExtension = (path) => relative(ROOT, path).replace(/(\/index)?(\.tsx?)?$/, '');
const isPublicEntry = (path) => PUBLIC_ENTRIES.includes(removeExtension(path));
const hasUnprotectedHooks = (path) => UNPROTECTED_HOOKS.test(removeExtension(path));

/** An ESLint rule that checks every import against the lists above. */
const importRule = {
  create(context) {
    const importingFolder = findFolder(context.filename);
    const checkImport = (node) => {
      const importPath = node.source?.value;
      if (!importingFolder || typeof importPath !== 'string') return;
      const relativeFile = importPath.startsWith('.') && resolve(dirname(context.filename), importPath);
      const packageName = importPath.startsWith('@mirvela/') && importPath.split('/')[1];
      const importedFolder = relativeFile
        ? findFolder(`${relativeFile}/`)
        : allFolders.find((folder) => folder.split('/').at(-1) === packageName);
      const importedFile =
        relativeFile ||
        (packageName && resolve(ROOT, importedFolder ?? '', importPath.split('/').slice(2).join('/')));
      if (
        importedFile &&
        (isPublicEntry(importedFile) || hasUnprotectedHooks(importedFile)) &&
        !isPublicEntry(context.filename) &&
        !context.filename.includes('.test.')
      )
        return context.report({
          node,
          message: hasUnprotectedHooks(importedFile)
            ? 'These hooks are only for other programs. The comment on each one names the hook for the app.'
            : 'This file re-exports everything for other programs. Import the original file instead.',
        });
      if (!importedFolder) return;
      if (importedFolder === importingFolder) {
        if (packageName || /^src(\/index)?$/.test(relative(resolve(ROOT, importingFolder), relativeFile)))
          context.report({
            node,
            message: 'Inside a package, import the original file instead of the index of the package.',
          });
        const [importingFeature, importedFeature] = [context.filename, relativeFile || ''].map(findFeature);
        if (
          importingFeature &&
          importedFeature &&
          ![importingFeature, SHARED_FOLDER].includes(importedFeature) &&
          !FOLDERS_ABOVE_FEATURES.includes(importingFeature)
        )
          context.report({
            node,
            message: `"${importingFeature}" may not import from "${importedFeature}". Move the shared code to "common" or to a library.`,
          });
      } else if (relativeFile)
        context.report({
          node,
          message: `Import ${importedFolder} by its package name, not by a relative path.`,
        });
      else if (!mayImport(importingFolder, importedFolder))
        context.report({
          node,
          message: `${importingFolder} may not import from ${importedFolder}. See LAYERS in eslint.config.mjs.`,
        });
      else if (!importPath.includes('/src/') && !PACKAGES_WITH_INDEX.includes(packageName))
        context.report({
          node,
          message: `This package has no index. Import a single file: '${importPath}/src/…'.`,
        });
    };
    return {
      'ImportDeclaration, ImportExpression, ExportNamedDeclaration, ExportAllDeclaration': checkImport,
    };
  },
};

// ESLint reuses cached results until the version of a plugin changes. With this file's text as the version, every
// change of the rules above causes a new check.
const pluginMeta = { name: 'app', version: readFileSync(import.meta.filename, 'utf8') };

const STORAGE_MESSAGE =
  "Use the storages of '@mirvela/core'. Their keys name the account, so that signing out deletes the user's data.";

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
    plugins: { app: { meta: pluginMeta, rules: { imports: importRule } } },
    rules: { 'app/imports': 'error' },
  },
  {
    files: ['{mobile,libs}/**/*.{ts,tsx}'],
    rules: {
      'no-restricted-syntax': [
        'error',
        {
          selector: 'ExportNamedDeclaration > VariableDeclaration > VariableDeclarator[id.type=/Pattern$/]',
          message:
            'Export each value by its own name. With destructuring, the bundler loses exports that pass through an "export *".',
        },
      ],
    },
  },
  { files: ['{mobile,libs}/**/*.{ts,tsx}'], ...reactHooks.configs.flat.recommended },
  {
    // The app shows dates of the Jalali calendar, which the standard Date doesn't support. Gateway and end-to-end
    // tests only use timestamps, so they may use it.
    files: ['{mobile,libs}/**/*.{ts,tsx}'],
    rules: {
      'no-restricted-globals': [
        'error',
        {
          name: 'Date',
          message: "Import Date from '@mirvela/date'. If you need the standard Date, write globalThis.Date.",
        },
        ...['localStorage', 'indexedDB', 'caches'].map((name) => ({ name, message: STORAGE_MESSAGE })),
      ],
    },
  },
  {
    files: ['{mobile,libs}/**/*.{ts,tsx}'],
    // `getInitialPreference` reads the stored theme synchronously before the first render, which the storages can't
    // do.
    ignores: ['libs/core/src/device/**', 'libs/ui/src/theme/getInitialPreference.web.ts'],
    rules: {
      'no-restricted-properties': [
        'error',
        ...['localStorage', 'sessionStorage', 'indexedDB', 'caches'].map((property) => ({
          object: 'window',
          property,
          message: STORAGE_MESSAGE,
        })),
      ],
      'no-restricted-imports': [
        'error',
        ...['@react-native-async-storage/async-storage', 'expo-secure-store'].map((name) => ({
          name,
          message: STORAGE_MESSAGE,
        })),
      ],
    },
  },
];
