import { Resvg, type ResvgRenderOptions, renderAsync } from '@resvg/resvg-js';
import { getPackageFilePath } from '../readPackageFile.ts';

const getOptions = (svg: string): ResvgRenderOptions => ({
  font: {
    loadSystemFonts: false,
    // Loading a font takes longer than drawing a small picture.
    fontFiles: svg.includes('<text') ? [getPackageFilePath('vazirmatn/fonts/ttf/Vazirmatn-Bold.ttf')] : [],
  },
});

/** Renders in another thread, so that the gateway can handle other requests in the meantime. */
export const renderPng = async (svg: string): Promise<Buffer> =>
  (await renderAsync(svg, getOptions(svg))).asPng();

export const renderPngSync = (svg: string): Buffer => new Resvg(svg, getOptions(svg)).render().asPng();
