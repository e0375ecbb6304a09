import type { ViewStyle } from 'react-native';

type Style = Pick<ViewStyle, 'transform'>;
type Size = { width: number; height: number };

/** Makes a transform act about another point than the view's centre: `anchor` is a share of `size`. */
export function withAnchorPoint(style: Style, anchor: { x: number; y: number }, size: Size): Style {
  const { transform } = style;
  const { width, height } = size;
  if (!transform || !(width > 0 && height > 0)) return style;
  if (!Array.isArray(transform)) return { transform };
  const x = width * (anchor.x - 0.5);
  const y = height * (anchor.y - 0.5);
  return {
    transform: [
      ...(y ? [{ translateY: y }] : []),
      ...(x ? [{ translateX: x }] : []),
      ...transform,
      ...(x ? [{ translateX: -x }] : []),
      ...(y ? [{ translateY: -y }] : []),
    ],
  };
}
