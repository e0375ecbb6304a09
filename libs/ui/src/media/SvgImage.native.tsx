import { useEffect, useMemo, useState } from 'react';
import { fetchText, parse, SvgAst } from 'react-native-svg';
import type { SvgImageProps } from './imageProps';
import { recolorSvg } from './recolorSvg';

/** A file that can't be read leaves the place empty. */
function read(text: string | undefined, color: string | undefined) {
  try {
    return text ? parse(text, color ? (drawing) => recolorSvg(drawing, color) : undefined) : null;
  } catch {
    return null;
  }
}

export function SvgImage({ uri, color, alt }: SvgImageProps) {
  const [text, setText] = useState<string>();
  useEffect(() => {
    let wanted = true;
    fetchText(uri).then(
      (answer) => wanted && setText(answer ?? undefined),
      () => {},
    );
    return () => {
      wanted = false;
    };
  }, [uri]);
  const drawing = useMemo(() => read(text, color), [text, color]);
  return <SvgAst ast={drawing} override={{ width: '100%', height: '100%', 'aria-label': alt }} />;
}
