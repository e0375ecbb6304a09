import type { XmlAST } from 'react-native-svg';

const PAINT_PROPERTIES = ['fill', 'stroke'];

/** Replaces every fill and stroke colour. Parts without a colour (`none`) stay invisible. Changes `drawing` itself. */
export function recolorSvg(drawing: XmlAST, color: string): XmlAST {
  const repaint = (node: XmlAST) => {
    for (const props of [node.props, node.props.style]) {
      if (typeof props !== 'object') continue;
      for (const property of PAINT_PROPERTIES)
        if (props[property] && props[property] !== 'none') props[property] = color;
    }
    for (const child of node.children) if (typeof child !== 'string') repaint(child);
  };
  repaint(drawing);
  drawing.props.fill ??= color;
  return drawing;
}
