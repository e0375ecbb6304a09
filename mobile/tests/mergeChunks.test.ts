import { type Chunk, type CodeLoadingAction, mergeChunks } from '../vite/mergeChunks';

const REQUEST_COST = 10;
const createAction = (chunkNames: string, weight?: number): CodeLoadingAction => ({
  chunkNames: new Set(chunkNames),
  weight,
});

/** Creates chunks from texts: "a5bc" is the chunk "a" with a size of 5 bytes, which imports "b" and "c". */
const createChunks = (...texts: string[]) =>
  texts.map((text): Chunk => {
    const [, name = '', size, imports = ''] = /(\w)(\d+)(\w*)/.exec(text) ?? [];
    return { name, size: Number(size), imports: [...imports] };
  });

const getMergedNames = (chunks: Chunk[], actions: CodeLoadingAction[]) =>
  mergeChunks(chunks, actions, REQUEST_COST)
    .map((names) => names.sort().join(''))
    .sort();

test.each([
  [
    'merges chunks that are always needed together',
    createChunks('a50', 'b50'),
    [createAction('ab'), createAction('ab')],
    ['ab'],
  ],
  [
    "doesn't merge a large chunk into one that is also needed alone",
    createChunks('a50b', 'b4'),
    [createAction('ab'), createAction('b')],
    ['a', 'b'],
  ],
  [
    'merges a small chunk if the saved requests outweigh the unused code',
    createChunks('a5b', 'b9'),
    [createAction('ab', 2), createAction('b')],
    ['ab'],
  ],
  [
    "doesn't merge chunks that are never needed together",
    createChunks('a1', 'b1'),
    [createAction('a'), createAction('b')],
    ['a', 'b'],
  ],
  [
    // Merging "a" and "b" would make every user of "a" download "c", too.
    "doesn't merge a small chunk that imports a large one",
    createChunks('a1', 'b1c', 'c90'),
    [createAction('abc'), createAction('a')],
    ['a', 'bc'],
  ],
])('%s', (_, chunks, actions, expectedNames) => {
  expect(getMergedNames(chunks, actions)).toEqual(expectedNames);
});
