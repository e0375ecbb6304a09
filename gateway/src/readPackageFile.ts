import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { join } from 'node:path';

// Resolve packages from the working directory, because `import.meta.url` isn't available in Jest.
const { resolve } = createRequire(join(process.cwd(), 'package.json'));

/** Reads a file from an installed package, for example a font. */
export const readPackageFile = (name: string) => readFileSync(resolve(name));
