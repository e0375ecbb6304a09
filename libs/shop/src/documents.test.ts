import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { buildSchema, parse, validate } from 'graphql';
import * as documents from './documents';

const schema = buildSchema(readFileSync(join(__dirname, 'schema.graphql'), 'utf8'));
const operations = Object.entries(documents).filter(([name]) => name.endsWith('Document'));

// This test checks the file that "npm run documents" generates: each operation must contain each of its fragments
// exactly once.
test.each(operations)('%s is a valid operation', (_name, document) => {
  expect(validate(schema, parse(String(document)))).toEqual([]);
});
