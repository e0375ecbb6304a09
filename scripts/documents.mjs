import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { codegen } from '@graphql-codegen/core';
import * as documents from '@graphql-codegen/typed-document-node';
import * as schemaTypes from '@graphql-codegen/typescript';
import * as operationTypes from '@graphql-codegen/typescript-operations';
import { parse } from 'graphql';
import { ROOT, takeFlag } from './tools.mjs';

const SHOP = join(ROOT, 'libs/shop/src');
const TARGET = join(SHOP, 'documents.ts');
const HEAD = '// Written by "npm run documents" from the ".graphql" files beside it. Change those.\n\n';

const read = (name) => parse(readFileSync(join(SHOP, name), 'utf8'));

/** The shop's documents as texts, with the types of their variables and answers. */
async function generate() {
  const names = readdirSync(SHOP, { recursive: true }).filter((name) => name.endsWith('.graphql'));
  const text = await codegen({
    filename: TARGET,
    schema: read('schema.graphql'),
    documents: names
      .filter((name) => name !== 'schema.graphql')
      .sort()
      .map((name) => ({ location: name, document: read(name) })),
    plugins: [{ schemaTypes: {} }, { operationTypes: {} }, { documents: {} }],
    pluginMap: { schemaTypes, operationTypes, documents },
    config: {
      documentMode: 'string',
      enumsAsConst: true,
      inlineFragmentTypes: 'combine',
      onlyOperationTypes: true,
      // Bundles leave out the documents that nobody sends.
      pureMagicComment: true,
      skipTypename: true,
      useTypeImports: true,
      scalars: {
        ID: 'string',
        DateTime: 'string',
        JSONString: 'string',
        Metadata: 'Record<string, string>',
        PositiveDecimal: 'number',
        UUID: 'string',
        // On phones a file is a record that says where it lies.
        Upload: 'Blob | { uri: string; name: string; type: string }',
      },
    },
  });
  return HEAD + text;
}

const text = await generate();
if (!takeFlag(process.argv, 'check')) writeFileSync(TARGET, text);
else if (readFileSync(TARGET, 'utf8') !== text) {
  console.error('libs/shop/src/documents.ts is out of date: run "npm run documents".');
  process.exit(1);
}
