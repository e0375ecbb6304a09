import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { join } from 'node:path';

// From the project's root, where gateway and tests run: those know no address of their own module.
const { resolve } = createRequire(join(process.cwd(), 'package.json'));

/** A file that an installed package brings. */
export const readPackageFile = (name: string) => readFileSync(resolve(name));
