import { Circle, Ellipse, G, Path, Rect } from 'react-native-svg';

/** A baby wrapped in a blanket, with a bottle and a ball. */
export const AfterPregnancyMode = () => (
  <>
    <Path d="M80 0c59 0 80 21 80 80s-21 80-80 80S0 139 0 80 21 0 80 0z" fill="#fff" />
    <Path d="M80 4c56 0 76 20 76 76s-20 76-76 76S4 136 4 80 24 4 80 4z" fill="#FF6450" />
    <Path
      d="M3.9 92C24 78 44 94 72 86s42-16 60-10c10 3 16 8 24.3 12C154.3 138.2 133.5 156.4 80 156.4C27.9 156.4 6.8 139.2 3.9 92z"
      fill="#AFDFDC"
    />
    {/* bottle */}
    <Path d="M117 58c0-5 2-6 3-9 .6-2 .6-5 3-5s2.4 3 3 5c1 3 3 4 3 9z" fill="#fff" />
    <Rect x={112} y={57} width={22} height={9} rx={3} fill="#412945" />
    <Path d="M113 66h20c4 3 6 7 6 12v42a8 8 0 0 1-8 8h-16a8 8 0 0 1-8-8V78c0-5 2-9 6-12z" fill="#6A74FF" />
    <Path
      d="M117.5 83.0h3.2M117.5 87.4h5.6M117.5 91.8h3.2M117.5 96.2h5.6M117.5 100.6h3.2M117.5 105.0h5.6M117.5 109.4h3.2M117.5 113.8h5.6M117.5 118.2h3.2M117.5 122.6h5.6"
      stroke="#412945"
      strokeWidth={0.6337}
      strokeMiterlimit={10}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
    {/* baby in a blanket */}
    <Path d="M22 118c0-22 14-36 34-36s34 14 38 34c3 16-8 24-36 24s-36-6-36-22z" fill="#574DF4" />
    <G>
      <Circle cx={36} cy={80} r={4.5} fill="#FF9582" />
      <Circle cx={80} cy={80} r={4.5} fill="#FF9582" />
      <Circle cx={58} cy={77} r={22} fill="#FCADA2" />
      <Path
        d="M50 59c4-6 12-6 13-1 .6 3.6-3.6 5-4.6 2"
        stroke="#412945"
        strokeWidth={2}
        strokeLinecap="round"
      />
      <Path
        d="M44 79c2 2.4 6 2.4 8 0M64 79c2 2.4 6 2.4 8 0M55 88c2 2 4 2 6 0"
        stroke="#412945"
        strokeWidth={1.6}
        strokeLinecap="round"
      />
      <Ellipse cx={44} cy={86} rx={3.6} ry={2.4} fill="#FF9582" />
      <Ellipse cx={72} cy={86} rx={3.6} ry={2.4} fill="#FF9582" />
    </G>
    <Path d="M22 118c8-18 24-22 40-10 11 8 22 11 32 8 3 16-8 24-36 24s-36-6-36-22z" fill="#6A74FF" />
    {/* ball */}
    <Circle cx={98} cy={134} r={9} fill="#FFC063" />
    <Path
      d="M92.5 132a6 6 0 0 1 5-4"
      stroke="#fff"
      strokeOpacity={0.49}
      strokeWidth={2}
      strokeLinecap="round"
    />
    <Path
      d="M100 40c-5-3.4-8-6.4-8-10a4.2 4.2 0 0 1 8-1.8 4.2 4.2 0 0 1 8 1.8c0 3.6-3 6.6-8 10z"
      fill="#fff"
    />
    <Path
      d="M36 30c1 5 2.5 6.5 7.5 7.5-5 1-6.5 2.5-7.5 7.5-1-5-2.5-6.5-7.5-7.5 5-1 6.5-2.5 7.5-7.5zM70 20c.8 4 2 5.2 6 6-4 .8-5.2 2-6 6-.8-4-2-5.2-6-6 4-.8 5.2-2 6-6zM140 44c.8 4 2 5.2 6 6-4 .8-5.2 2-6 6-.8-4-2-5.2-6-6 4-.8 5.2-2 6-6zM18 62c.6 3 1.5 3.9 4.5 4.5-3 .6-3.9 1.5-4.5 4.5-.6-3-1.5-3.9-4.5-4.5 3-.6 3.9-1.5 4.5-4.5z"
      fill="#fff"
    />
  </>
);
