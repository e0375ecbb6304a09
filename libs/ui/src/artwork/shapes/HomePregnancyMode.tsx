import { G, Path } from 'react-native-svg';

/** A baby sock on a washing line, and a hand. The right half of the picture is this half, mirrored. */
const LeftHalf = () => (
  <>
    <G strokeLinecap="round">
      <Path
        d="M71 70h24a4 4 0 0 1 4 4.4L97.5 98c0 10-6 15-15 15H59c-7 0-10-3-10-8 0-9 8-14 18-15.5V74a4 4 0 0 1 4-4z"
        fill="#F7EDE5"
      />
      <Path
        d="M68 81h29.6M69 92c2 3 5 5 9 5.5M62 94c2 4 5.5 6.5 10 7.5M83 65v10"
        stroke="#412945"
        strokeWidth={2.2}
      />
    </G>
    <G strokeLinecap="round">
      <Path
        d="M62 254.1C41.2 245.8 26.9 232.2 17.9 212C28 198 40 186 54 180L92 214C78 222 68 236 62 254.1z"
        fill="#FF9582"
      />
      <Path
        d="M70 210c18 12 40 14 60 5M66 198c22 13 46 14 65 5M60 190c24 9 44 7 62-3"
        stroke="#FF9582"
        strokeWidth={15}
      />
      <Path d="M60 202c-9-20-5-38 9-50" stroke="#FF9582" strokeWidth={16} />
      <Path
        d="M82 198c13 3 28 2 41-4M85 211c13 3 26 2 38-2M71 186c-4-9-3-17 1-24"
        stroke="#412945"
        strokeWidth={2.2}
      />
    </G>
  </>
);

/** Two hands that hold a heart, under a washing line with baby socks. */
export const HomePregnancyMode = () => (
  <>
    <Path d="M132 0C230 0 264 34 264 135S230 270 132 270 0 236 0 135 34 0 132 0z" fill="#fff" />
    <Path d="M132 6C225 6 258 39 258 135S225 264 132 264 6 231 6 135 39 6 132 6z" fill="#FFC0FF" />
    <Path d="M17 62C70 80 194 80 247 62" stroke="#412945" strokeWidth={2.2} />

    <LeftHalf />
    <G transform="translate(264 0) scale(-1 1)">
      <LeftHalf />
    </G>
    <Path
      d="M132 182c-25-16-41-31-41-49a21.5 21.5 0 0 1 41-8.5 21.5 21.5 0 0 1 41 8.5c0 18-16 33-41 49z"
      fill="#FF6450"
    />
  </>
);
