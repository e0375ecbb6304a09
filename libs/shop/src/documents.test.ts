import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { buildSchema, parse, validate } from 'graphql';
import * as documents from './documents';

const schema = buildSchema(readFileSync(join(__dirname, 'schema.graphql'), 'utf8'));
const operations = Object.entries(documents).filter(([name]) => name.endsWith('Document'));

// "npm run documents" checks what we write. Here is what it makes of that: each text with its fragments, each once.
test.each(operations)('%s is valid as it is sent', (_name, document) => {
  expect(validate(schema, parse(String(document)))).toEqual([]);
});
