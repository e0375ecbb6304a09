import { Path, Svg } from 'react-native-svg';
import type { IconComponent } from './iconTypes';

/** A drawing of our own: outlines, and areas that are painted with the fill and have an outline themselves. */
export function createIcon(outlines: string, areas?: string): IconComponent {
  return ({ size, fill, color, stroke = color, strokeWidth = 2 }) => (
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
      {areas && <Path d={areas} fill={fill} />}
      {outlines && <Path d={outlines} />}
    </Svg>
  );
}

/** A solid drawing of our own, what shows inside it cut out, and the outline that stands for it without a fill. */
export function createCutoutIcon(solid: string, outline: IconComponent): IconComponent {
  const Outline = outline;
  return (props) =>
    props.fill === 'transparent' ? (
      <Outline {...props} />
    ) : (
      <Svg width={props.size} height={props.size} viewBox="0 0 24 24" fill="none">
        <Path d={solid} fill={props.fill} fillRule="evenodd" />
      </Svg>
    );
}
