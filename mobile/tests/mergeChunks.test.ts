import { type Chunk, mergeChunks, type Visit } from '../vite/mergeChunks';

const REQUEST = 10;
const visit = (pieces: string, weight?: number): Visit => ({ pieces: new Set(pieces), weight });

/** Pieces by their names, what they weigh and what they import: "a5bc" weighs 5 and imports b and c. */
const pieces = (...given: string[]) =>
  given.map((text): Chunk => {
    const [, name = '', size, imports = ''] = /(\w)(\d+)(\w*)/.exec(text) ?? [];
    return { name, size: Number(size), imports: [...imports] };
  });

const groups = (given: Chunk[], visits: Visit[]) =>
  mergeChunks(given, visits, REQUEST)
    .map((names) => names.sort().join(''))
    .sort();

test.each([
  ['what the same visits need', pieces('a50', 'b50'), [visit('ab'), visit('ab')], ['ab']],
  [
    'nothing heavy that one visit could do without',
    pieces('a50b', 'b4'),
    [visit('ab'), visit('b')],
    ['a', 'b'],
  ],
  ['what costs others less than the requests', pieces('a5b', 'b9'), [visit('ab', 2), visit('b')], ['ab']],
  ['nothing that no visit needs at once', pieces('a1', 'b1'), [visit('a'), visit('b')], ['a', 'b']],
  // With b, c would come too.
  ['what brings no heavy company', pieces('a1', 'b1c', 'c90'), [visit('abc'), visit('a')], ['a', 'bc']],
])('puts together %s', (_, given, visits, expected) => {
  expect(groups(given, visits)).toEqual(expected);
});
