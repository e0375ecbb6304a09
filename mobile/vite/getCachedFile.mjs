import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, renameSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';

const CACHE_FOLDER = join(import.meta.dirname, '../../node_modules/.cache');

/**
 * Creates a file, or reuses the one of an earlier build with the same `inputs`. The inputs must include everything
 * that the content depends on, otherwise a build gets outdated files. `getFileName` receives a hash of the inputs.
 */
export async function getCachedFile(getFileName, inputs, createContent) {
  const inputsHash = createHash('sha256').update(JSON.stringify(inputs)).digest('hex');
  const file = join(CACHE_FOLDER, getFileName(inputsHash));
  if (existsSync(file)) return file;
  const content = await createContent();
  mkdirSync(dirname(file), { recursive: true });
  // Write to a temporary file first, because another build may read the cache at the same time.
  const temporaryFile = `${file}.${process.pid}`;
  writeFileSync(temporaryFile, content);
  renameSync(temporaryFile, file);
  return file;
}
