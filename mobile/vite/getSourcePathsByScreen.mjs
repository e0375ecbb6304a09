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
      'or adapt mobile/vite/getSourcePathsByScreen.mjs.',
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

/** Finds each `import('…')` inside the node. Returns paths without the extension, such as "…/home/Home.". */
function findDynamicImports(file, node) {
  const sourcePathPrefixes = [];
  types.traverseFast(node, (child) => {
    if (!types.isCallExpression(child) || !types.isImport(child.callee)) return;
    const [importPath] = child.arguments;
    if (!types.isStringLiteral(importPath)) failAt(file, child, 'import() needs a path in quotes.');
    sourcePathPrefixes.push(`${resolveImport(file, importPath.value)}.`);
  });
  return sourcePathPrefixes;
}

/** Finds the dynamic imports in the module of a shared loader, such as `load: loadQuestionScreen`. */
function findImportsOfLoader(screenListFile, program, loader) {
  const declaration = program.body.find(
    (statement) =>
      types.isImportDeclaration(statement) &&
      statement.specifiers.some(({ local }) => local.name === loader.name),
  );
  if (!declaration) return [];
  const modulePath = resolveImport(screenListFile, declaration.source.value);
  const loaderFile = ['.web.ts', '.web.tsx', '.ts', '.tsx']
    .map((extension) => modulePath + extension)
    .find((file) => existsSync(file));
  return loaderFile ? findDynamicImports(loaderFile, parseFile(loaderFile)) : [];
}

/**
 * Reads the exported array of a file such as `screens.ts`. Returns a map from the name of each entry to its sources and
 * block types. `nameField` is the field that contains the name.
 */
function readArrayEntries(fileName, arrayName, nameField) {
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
    const sourcePathPrefixes = [
      ...findDynamicImports(file, element),
      ...(types.isIdentifier(loader) ? findImportsOfLoader(file, program, loader) : []),
    ];
    if (!sourcePathPrefixes.length)
      failAt(file, element, `"${name.value}" has no import() in its "load" function.`);

    const topBlockTypes = findFieldValue('topBlockTypes');
    if (topBlockTypes && !types.isArrayExpression(topBlockTypes))
      failAt(file, topBlockTypes, '"topBlockTypes" must be an array.');
    const blockTypes = (topBlockTypes?.elements ?? []).map((blockType) =>
      types.isStringLiteral(blockType)
        ? blockType.value
        : failAt(file, topBlockTypes, 'Write block types in quotes.'),
    );
    entries.set(name.value, { sourcePathPrefixes, blockTypes });
  }
  return entries;
}

/**
 * Maps each screen and tab to the source files that it loads: path prefixes, without the extension. They include the
 * blocks at the top of the screen.
 */
export function getSourcePathsByScreen() {
  const blocks = readArrayEntries('blocks.ts', 'blocks', 'type');
  const screens = readArrayEntries('screens.ts', 'screens', 'name');
  const tabs = readArrayEntries('tabs.ts', 'tabs', 'name');
  const getBlockSources = (blockType) => {
    if (!blocks.has(blockType))
      throw new Error(
        `A screen or tab begins with the block "${blockType}". Add this block to mobile/src/blocks.ts.`,
      );
    return blocks.get(blockType).sourcePathPrefixes;
  };
  const getEntrySources = ({ sourcePathPrefixes, blockTypes }) => [
    ...sourcePathPrefixes,
    ...blockTypes.flatMap(getBlockSources),
  ];
  // Every tab is rendered inside the MainTab screen, so it needs the code of that screen, too.
  const mainTabSources = getEntrySources(screens.get('MainTab'));
  return Object.fromEntries([
    ...[...screens].map(([name, entry]) => [name, getEntrySources(entry)]),
    ...[...tabs].map(([name, entry]) => [name, [...mainTabSources, ...getEntrySources(entry)]]),
  ]);
}
