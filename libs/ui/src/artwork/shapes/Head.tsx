import { Circle, Ellipse, Path } from 'react-native-svg';

export const WOMAN_COLORS = { hair: '#412945', skin: '#FCADA2', skinShadow: '#FF9582', earring: '#FFC063' };

/**
 * Head of the woman who appears in all illustrations. The face is centred at x = 100, y = 90: use these values to
 * position and scale it.
 */
export const Head = ({ hair, skin, skinShadow, earring }: typeof WOMAN_COLORS) => (
  <>
    <Circle cx={104} cy={36} r={16.5} fill={hair} />
    <Circle cx={65.5} cy={96} r={6.5} fill={skinShadow} />
    <Circle cx={134.5} cy={96} r={6.5} fill={skinShadow} />
    <Path d="M66 84c0-24 15-38 34-38s34 14 34 38c0 30-15 50-34 50S66 114 66 84z" fill={skin} />
    <Path
      d="M62.5 92C58 58 76 41 100 41s42 17 37.5 51c-.4 3-3.6 3-4 0-1.6-12-8-20-20-26-8 9-25 14-41 15-3 3-5 7-6 11.5-.6 2.5-3.6 2.5-4-.5z"
      fill={hair}
    />
    <Path
      d="M77.5 96c3 3.6 9.5 3.6 12.5 0M110 96c3 3.6 9.5 3.6 12.5 0M93.5 117c4 3.8 9 3.8 13 0M99.5 99c-1 3-2.5 5.5-2 6.5.5 1 1.8 1.2 3 1"
      stroke={hair}
      strokeWidth={2.8}
      strokeLinecap="round"
    />
    <Ellipse cx={77} cy={108} rx={6} ry={4} fill={skinShadow} />
    <Ellipse cx={123} cy={108} rx={6} ry={4} fill={skinShadow} />
    <Path
      d="M65 104c3 3.5 3 7 0 10.5-3-3.5-3-7 0-10.5zM135 104c3 3.5 3 7 0 10.5-3-3.5-3-7 0-10.5z"
      fill={earring}
    />
  </>
);
