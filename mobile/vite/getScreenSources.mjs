import { existsSync, readFileSync } from 'node:fs';
import { dirname, join, relative, resolve } from 'node:path';
import { parseSync, types } from '@babel/core';

const ROOT = join(import.meta.dirname, '../..');
const APP_SOURCES = join(ROOT, 'mobile/src');

/** Stops the build. Without this error, the screen would still work, but load more slowly. */
function failAt(file, node, problem) {
  const line = node.loc?.start.line ?? 1;
  throw new Error(
    `${relative(ROOT, file)}:${line}: ${problem}\n` +
      'The web build reads this file to find the code of each screen. Write the entry like the others in this list, ' +
      'or adapt mobile/vite/getScreenSources.mjs.',
  );
}

const parseFile = (file) =>
  parseSync(readFileSync(file, 'utf8'), {
    filename: file,
    babelrc: false,
    configFile: false,
    parserOpts: { plugins: file.endsWith('x') ? ['typescript', 'jsx'] : ['typescript'] },
  });

/** Returns the path without an extension, because imports don't name it. */
const resolveImport = (file, importPath) =>
  importPath.startsWith('.')
    ? resolve(dirname(file), importPath)
    : join(ROOT, importPath.replace('@mirvela', 'libs'));

/** Finds each `import('…')` inside the node. Returns path prefixes that end with the dot before the extension. */
function findDynamicImports(file, node) {
  const sourcePrefixes = [];
  types.traverseFast(node, (child) => {
    if (!types.isCallExpression(child) || !types.isImport(child.callee)) return;
    const [importPath] = child.arguments;
    if (!types.isStringLiteral(importPath)) failAt(file, child, 'import() needs a path in quotes.');
    sourcePrefixes.push(`${resolveImport(file, importPath.value)}.`);
  });
  return sourcePrefixes;
}

/** Finds the dynamic imports in the module of a shared loader, such as `load: loadQuestionScreen`. */
function findImportsOfLoader(listFile, program, loader) {
  const declaration = program.body.find(
    (statement) =>
      types.isImportDeclaration(statement) &&
      statement.specifiers.some(({ local }) => local.name === loader.name),
  );
  if (!declaration) return [];
  const modulePath = resolveImport(listFile, declaration.source.value);
  const loaderFile = ['.web.ts', '.web.tsx', '.ts', '.tsx']
    .map((extension) => modulePath + extension)
    .find((file) => existsSync(file));
  return loaderFile ? findDynamicImports(loaderFile, parseFile(loaderFile)) : [];
}

/**
 * Reads the exported array of a file such as `screens.ts`. Returns a map from the name of each entry to its sources and
 * block types. `nameField` is the field that contains the name.
 */
function readEntries(fileName, arrayName, nameField) {
  const file = join(APP_SOURCES, fileName);
  const { program } = parseFile(file);
  const array = program.body
    .flatMap((statement) => statement.declaration?.declarations ?? [])
    .find(({ id }) => id.name === arrayName)?.init;
  if (!types.isArrayExpression(array)) failAt(file, program, `"export const ${arrayName} = […]" is missing.`);

  const entries = new Map();
  for (const element of array.elements) {
    if (!types.isObjectExpression(element)) failAt(file, element ?? array, 'Each entry must be an object.');
    const findFieldValue = (field) => element.properties.find(({ key }) => key?.name === field)?.value;
    const name = findFieldValue(nameField);
    if (!types.isStringLiteral(name)) failAt(file, element, `The entry needs a "${nameField}" in quotes.`);

    const loader = findFieldValue('load');
    const sourcePrefixes = [
      ...findDynamicImports(file, element),
      ...(types.isIdentifier(loader) ? findImportsOfLoader(file, program, loader) : []),
    ];
    if (!sourcePrefixes.length)
      failAt(file, element, `"${name.value}" has no import() in its "load" function.`);

    const topBlocks = findFieldValue('topBlocks');
    if (topBlocks && !types.isArrayExpression(topBlocks))
      failAt(file, topBlocks, '"topBlocks" must be an array.');
    const blockTypes = (topBlocks?.elements ?? []).map((blockType) =>
      types.isStringLiteral(blockType)
        ? blockType.value
        : failAt(file, topBlocks, 'Write block types in quotes.'),
    );
    entries.set(name.value, { sourcePrefixes, blockTypes });
  }
  return entries;
}

/**
 * Maps each screen and tab to the source files that it loads: path prefixes, without the extension. They include the
 * blocks at the top of the screen.
 */
export function getScreenSources() {
  const blocks = readEntries('blocks.ts', 'blocks', 'type');
  const screens = readEntries('screens.ts', 'screens', 'name');
  const tabs = readEntries('tabs.ts', 'tabs', 'name');
  const getBlockSources = (blockType) => {
    if (!blocks.has(blockType))
      throw new Error(
        `A screen or tab begins with the block "${blockType}". Add this block to mobile/src/blocks.ts.`,
      );
    return blocks.get(blockType).sourcePrefixes;
  };
  const getEntrySources = ({ sourcePrefixes, blockTypes }) => [
    ...sourcePrefixes,
    ...blockTypes.flatMap(getBlockSources),
  ];
  // Every tab is rendered inside the MainTab screen, so it needs the code of that screen, too.
  const mainTabSources = getEntrySources(screens.get('MainTab'));
  return Object.fromEntries([
    ...[...screens].map(([name, entry]) => [name, getEntrySources(entry)]),
    ...[...tabs].map(([name, entry]) => [name, [...mainTabSources, ...getEntrySources(entry)]]),
  ]);
}
