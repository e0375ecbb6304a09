import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, renameSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';

const CACHE = join(import.meta.dirname, '../../node_modules/.cache');

/** Makes a file that takes its time, and keeps it for the next build. `nameOf` takes a key of all that it is made of. */
export async function kept(nameOf, madeOf, make) {
  const key = createHash('sha256').update(JSON.stringify(madeOf)).digest('hex');
  const file = join(CACHE, nameOf(key));
  if (existsSync(file)) return file;
  const content = await make();
  mkdirSync(dirname(file), { recursive: true });
  // Written aside and then moved: another build may read it at the same time.
  writeFileSync(`${file}.${process.pid}`, content);
  renameSync(`${file}.${process.pid}`, file);
  return file;
}
