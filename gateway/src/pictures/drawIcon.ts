import { readPackageFile } from '../packages.ts';
import { THINGS } from './things.ts';

type IconSet = { width: number; icons: Record<string, { body: string }> };

const iconSets = new Map<string, IconSet>();

/** Loads an icon set when its first icon is drawn, because parsing these large files would slow down the start. */
function getIconSet(packageName: string): IconSet {
  const iconSet =
    iconSets.get(packageName) ?? JSON.parse(readPackageFile(`${packageName}/icons.json`).toString());
  iconSets.set(packageName, iconSet);
  return iconSet;
}

const LINE_ICON_PREFIX = 'line:';

function findIcon(name: string) {
  if (Object.hasOwn(THINGS, name)) return { body: THINGS[name], size: 32 };
  const isLineIcon = name.startsWith(LINE_ICON_PREFIX);
  const { icons, width } = getIconSet(`@iconify-json/${isLineIcon ? 'tabler' : 'fluent-emoji-flat'}`);
  return { body: icons[isLineIcon ? name.slice(LINE_ICON_PREFIX.length) : name]?.body, size: width };
}

export type IconPosition = { x: number; y: number; size: number };

/**
 * Returns an icon as SVG. `x` and `y` are its centre. `name` is a key of `THINGS`, the name of a coloured icon in the
 * icon set "Fluent Emoji Flat", or the name of a line icon of Tabler with the prefix "line:". Line icons get `colour`.
 */
export function drawIcon(name: string, { x, y, size }: IconPosition, colour: string): string {
  const { body, size: viewBoxSize } = findIcon(name);
  if (!body) throw new Error(`There is no icon "${name}".`);
  return (
    `<svg x="${x - size / 2}" y="${y - size / 2}" width="${size}" height="${size}" ` +
    `viewBox="0 0 ${viewBoxSize} ${viewBoxSize}">${body.replaceAll('currentColor', colour)}</svg>`
  );
}
