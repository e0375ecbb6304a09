import type { ResvgRenderOptions } from '@resvg/resvg-js';
import { getPackageFilePath, requirePackage } from '../packages.ts';

/** Loads the package when the first picture is rendered, because loading it would slow down the gateway's start. */
const loadResvg = () => requirePackage('@resvg/resvg-js') as typeof import('@resvg/resvg-js');

const getOptions = (svg: string): ResvgRenderOptions => ({
  font: {
    loadSystemFonts: false,
    // Loading a font takes longer than drawing a small picture.
    fontFiles: svg.includes('<text') ? [getPackageFilePath('vazirmatn/fonts/ttf/Vazirmatn-Bold.ttf')] : [],
  },
});

/** Renders in another thread, so that the gateway can handle other requests in the meantime. */
export async function renderPng(svg: string): Promise<Buffer> {
  const image = await loadResvg().renderAsync(svg, getOptions(svg));
  return image.asPng();
}

export function renderPngSync(svg: string): Buffer {
  const { Resvg } = loadResvg();
  return new Resvg(svg, getOptions(svg)).render().asPng();
}
