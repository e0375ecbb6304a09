import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { basename } from 'node:path';
import subsetFont from 'subset-font';
import { FONT_SUBSETS, getSubsetCharacters } from '../../libs/ui/src/theme/fontSubsets.ts';
import { kept } from './kept.mjs';

const { version } = createRequire(import.meta.url)('subset-font/package.json');

/** Cuts font files into parts. Who imports one gets the address of each part by its name. */
export const fonts = {
  name: 'fonts',
  enforce: 'pre',
  load: {
    filter: { id: /\/vazirmatn\/.*\.woff2$/ },
    async handler(path) {
      const font = readFileSync(path);
      const parts = Object.keys(FONT_SUBSETS);
      const imports = parts.map(async (part) => {
        const nameOf = (key) => `fonts/${key}/${basename(path, '.woff2')}-${part}.woff2`;
        const text = getSubsetCharacters(part).join('');
        const madeOf = [version, font.toString('base64'), text];
        const file = await kept(nameOf, madeOf, () => subsetFont(font, text));
        return `import ${part} from ${JSON.stringify(`${file}?url`)};`;
      });
      const lines = [...(await Promise.all(imports)), `export default { ${parts.join(', ')} };`];
      return { code: lines.join('\n'), moduleType: 'js' };
    },
  },
};
