import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { join } from 'node:path';

// Resolve packages from the working directory, because `import.meta.url` isn't available in Jest.
export const requirePackage = createRequire(join(process.cwd(), 'package.json'));

/** Returns the path of a file in an installed package, for example of a font. */
export const getPackageFilePath = (name: string) => requirePackage.resolve(name);

export const readPackageFile = (name: string) => readFileSync(getPackageFilePath(name));
