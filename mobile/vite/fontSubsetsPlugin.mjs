import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { basename } from 'node:path';
import subsetFont from 'subset-font';
import { FONT_SUBSETS, getSubsetCharacters } from '../../libs/ui/src/theme/fontSubsets.ts';
import { getCachedFile } from './getCachedFile.mjs';

const { version: subsetFontVersion } = createRequire(import.meta.url)('subset-font/package.json');

/** Splits each imported font file into the subsets of `FONT_SUBSETS`. The import returns the URL of each subset. */
export const fontSubsetsPlugin = {
  name: 'fonts',
  enforce: 'pre',
  load: {
    filter: { id: /\/vazirmatn\/.*\.woff2$/ },
    async handler(fontPath) {
      const font = readFileSync(fontPath);
      const subsetNames = Object.keys(FONT_SUBSETS);
      const importLines = subsetNames.map(async (subsetName) => {
        const getFileName = (inputsHash) =>
          `fonts/${inputsHash}/${basename(fontPath, '.woff2')}-${subsetName}.woff2`;
        const characters = getSubsetCharacters(subsetName).join('');
        const inputs = [subsetFontVersion, font.toString('base64'), characters];
        const subsetFile = await getCachedFile(getFileName, inputs, () => subsetFont(font, characters));
        return `import ${subsetName} from ${JSON.stringify(`${subsetFile}?url`)};`;
      });
      const lines = [...(await Promise.all(importLines)), `export default { ${subsetNames.join(', ')} };`];
      return { code: lines.join('\n'), moduleType: 'js' };
    },
  },
};
