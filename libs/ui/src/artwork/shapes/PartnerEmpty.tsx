import { Circle, G, Path } from 'react-native-svg';
import { HEAD_COLORS, SleepingPerson } from './SleepingPerson';

const { hair, skin, skinShadow } = HEAD_COLORS;

/** Head of the man in `People.svg`. */
const PartnerHead = () => (
  <>
    <Circle cx={64.5} cy={94} r={7} fill={skinShadow} />
    <Circle cx={135.5} cy={94} r={7} fill={skinShadow} />
    <Path d="M65 82c0-24 15-36 35-36s35 12 35 36v16c0 24-16 38-35 38s-35-14-35-38z" fill={skin} />
    {/* beard, then the skin around the mouth */}
    <Path
      d="M65 99c3 1 4.5 5 7 8 3.5 3.5 8 2.5 12.5.5 5-2.3 10-2.8 15.5-2.8s10.5.5 15.5 2.8c4.5 2 9 3 12.5-.5 2.5-3 4-7 7-8-.5 24-16 37-35 37S65.5 123 65 99z"
      fill={hair}
    />
    <Path d="M88.5 113.5c7-3 16-3 23 0-1.5 6-6 8.5-11.5 8.5s-10-2.5-11.5-8.5z" fill={skin} />
    {/* hair */}
    <Path
      d="M61.5 92C57 72 60 52 76 46c8-8 26-10 38-5 16 2 27 18 24.5 51-.4 3-3.6 3-4 0-.5-7-2-12-5.5-17-10 1-32 0-47-8-6 6-14 12-16.5 25-.5 3-3.5 3-4 0z"
      fill={hair}
    />
    <Path
      d="M77.5 92c3 3.6 9.5 3.6 12.5 0M110 92c3 3.6 9.5 3.6 12.5 0M94 115.5c4 3 8 3 12 0M99.5 94c-1 3-2.5 5-2 6 .5 1 1.8 1.2 3 1"
      stroke={hair}
      strokeWidth={2.8}
      strokeLinecap="round"
    />
  </>
);

export const PartnerEmpty = () => (
  <G transform="translate(5 -4) scale(.64)">
    <SleepingPerson>
      <PartnerHead />
    </SleepingPerson>
  </G>
);
