import { G, Path } from 'react-native-svg';
import { Head, WOMAN_COLORS } from './Head';

/** A woman with her hands on her belly, with hearts and stars around her. */
export const BeforePregnancyMode = () => (
  <>
    <Path d="M80 0c59 0 80 21 80 80s-21 80-80 80S0 139 0 80 21 0 80 0z" fill="#fff" />
    <Path d="M80 4c56 0 76 20 76 76s-20 76-76 76S4 136 4 80 24 4 80 4z" fill="#6A74FF" />
    <Path
      d="M8.3 118C22 100 34 106 52 92s26-34 50-30 26 28 54.1 30C153.2 139.2 132.1 156.4 80 156.4C38.9 156.4 17.1 145.7 8.3 118z"
      fill="#FFC0FF"
    />
    <Path
      d="M35 149C33 118 44 105 64 100l8-2h16l8 2c20 5 31 18 29 49C113.7 154.1 98.9 156.4 80 156.4C61.1 156.4 46.3 154.1 35 149z"
      fill="#FF6450"
    />
    <Path d="M72 82h16v13c0 2 1 3 2 4-2 4-6 6-10 6s-8-2-10-6c1-1 2-2 2-4z" fill="#FF9582" />
    <Path d="M72 85v4c4 5 12 5 16 0v-4z" fill="#DD6F69" />
    <G transform="translate(80 62) scale(.56) translate(-100 -90)">
      <Head {...WOMAN_COLORS} />
    </G>
    <Path
      d="M49 121c1 10 7 15 16 16M111 121c-1 10-7 15-16 16"
      stroke="#412945"
      strokeWidth={1.6}
      strokeLinecap="round"
    />
    <Path d="M94 137c-6-3-12-3-20 1" stroke="#FCADA2" strokeWidth={8} strokeLinecap="round" />
    <Path d="M66 137c6-2 11-1 18 3" stroke="#FF9582" strokeWidth={8} strokeLinecap="round" />
    <Path
      d="M128 52c-6-4-9.5-7.5-9.5-12a5 5 0 0 1 9.5-2 5 5 0 0 1 9.5 2c0 4.5-3.5 8-9.5 12zM34 76c-4.5-3-7-5.5-7-9a3.7 3.7 0 0 1 7-1.5 3.7 3.7 0 0 1 7 1.5c0 3.5-2.5 6-7 9z"
      fill="#FF6450"
    />
    <Path
      d="M36 28c1.2 6 3 7.8 9 9-6 1.2-7.8 3-9 9-1.2-6-3-7.8-9-9 6-1.2 7.8-3 9-9zM112 20c.8 4 2 5.2 6 6-4 .8-5.2 2-6 6-.8-4-2-5.2-6-6 4-.8 5.2-2 6-6zM138 68c.8 4 2 5.2 6 6-4 .8-5.2 2-6 6-.8-4-2-5.2-6-6 4-.8 5.2-2 6-6z"
      fill="#fff"
    />
  </>
);
