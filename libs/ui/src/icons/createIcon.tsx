import { Path, Svg } from 'react-native-svg';
import type { IconComponent } from './iconTypes';

/**
 * Creates an icon from SVG paths for a viewBox of 24 by 24. `outlinePath` is drawn as lines. `filledPath` is painted
 * with `fill` and also gets an outline.
 */
export function createIcon(outlinePath: string, filledPath?: string): IconComponent {
  return ({ size, fill, defaultStroke, stroke = defaultStroke, strokeWidth = 2 }) => (
    <Svg
      width={size}
      height={size}
      viewBox="0 0 24 24"
      fill="none"
      stroke={stroke}
      strokeWidth={strokeWidth}
      strokeLinecap="round"
      strokeLinejoin="round"
    >
      {filledPath && <Path d={filledPath} fill={fill} />}
      {outlinePath && <Path d={outlinePath} />}
    </Svg>
  );
}

/**
 * Creates a solid icon. If a shape in `solidPath` is inside another one, it becomes a hole. For the fill
 * "transparent", `outline` is shown instead.
 */
export function createCutoutIcon(solidPath: string, outline: IconComponent): IconComponent {
  const Outline = outline;
  return (props) =>
    props.fill === 'transparent' ? (
      <Outline {...props} />
    ) : (
      <Svg width={props.size} height={props.size} viewBox="0 0 24 24" fill="none">
        <Path d={solidPath} fill={props.fill} fillRule="evenodd" />
      </Svg>
    );
}
