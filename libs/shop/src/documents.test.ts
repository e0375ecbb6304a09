import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { buildSchema, parse, validate } from 'graphql';
import * as documents from './documents';

const schema = buildSchema(readFileSync(join(__dirname, 'schema.graphql'), 'utf8'));
const operations = Object.entries(documents).flatMap(([name, document]) =>
  name.endsWith('Document') ? [{ name, document: String(document) }] : [],
);

test('every document is complete, valid and the same on every use', () => {
  expect(operations).toHaveLength(46);
  // Among the rules: each fragment is there once, and none that isn't spread.
  for (const { name, document } of operations)
    expect([name, validate(schema, parse(document)).map(String)]).toEqual([name, []]);

  for (const document of Object.values(documents))
    if (document instanceof documents.TypedDocumentString)
      expect(document.toString()).toBe(document.toString());
  expect(documents.MoneyFragmentDoc.toString()).toBe('\n    fragment Money on Money {\n  amount\n}\n    ');
});
