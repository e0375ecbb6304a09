import { useEffect, useMemo, useState } from 'react';
import { fetchText, parse, SvgAst } from 'react-native-svg';
import type { SvgImageProps } from './imageProps';
import { recolorSvg } from './recolorSvg';

/** Returns null for an invalid file, so that nothing is drawn. An exception here would crash the page. */
function parseSvg(svgText: string | undefined, color: string | undefined) {
  try {
    return svgText ? parse(svgText, color ? (drawing) => recolorSvg(drawing, color) : undefined) : null;
  } catch {
    return null;
  }
}

export function SvgImage({ uri, color, alt }: SvgImageProps) {
  const [svgText, setSvgText] = useState<string>();
  useEffect(() => {
    let isMounted = true;
    fetchText(uri).then(
      (response) => isMounted && setSvgText(response ?? undefined),
      () => {},
    );
    return () => {
      isMounted = false;
    };
  }, [uri]);
  const drawing = useMemo(() => parseSvg(svgText, color), [svgText, color]);
  return <SvgAst ast={drawing} override={{ width: '100%', height: '100%', 'aria-label': alt }} />;
}
