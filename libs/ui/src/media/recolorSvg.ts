import type { XmlAST } from 'react-native-svg';

const PAINTS = ['fill', 'stroke'];

/** Draws all that has a paint in one colour. */
export function recolorSvg(drawing: XmlAST, color: string): XmlAST {
  const repaint = (node: XmlAST) => {
    for (const props of [node.props, node.props.style]) {
      if (typeof props !== 'object') continue;
      for (const paint of PAINTS) if (props[paint] && props[paint] !== 'none') props[paint] = color;
    }
    for (const child of node.children) if (typeof child !== 'string') repaint(child);
  };
  repaint(drawing);
  drawing.props.fill ??= color;
  return drawing;
}
