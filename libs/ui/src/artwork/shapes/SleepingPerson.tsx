import type { ReactNode } from 'react';
import { Circle, G, Path } from 'react-native-svg';

const CLOUD =
  'M27 160a15 15 0 0 1-9-27 15 15 0 0 1 18-2 22 22 0 0 1 36-4 26 26 0 0 1 42 2 22 22 0 0 1 34-1 16 16 0 0 1 7 32z';

/** The colours of the head. They work in the light and the dark theme. */
export const HEAD_COLORS = { hair: '#AEAEAE', skin: '#E6E6E6', skinShadow: '#CECECE', earring: '#fff' };

/** A person with a space helmet who sleeps on a cloud. Pass the head, with its face centred at x = 100, y = 90. */
export const SleepingPerson = ({ children: head }: { children: ReactNode }) => (
  <>
    {/* cloud behind the person */}
    <Path d="M30 150a22 22 0 0 1-2-44A30 30 0 0 1 76 92a40 40 0 0 1 78 16 21 21 0 0 1-2 42z" fill="#E6E6E6" />
    {/* the leg in the back, then the leg in front */}
    <Path
      d="M78 118L52 122 26 119"
      stroke="#AEAEAE"
      strokeWidth={17}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
    <Path
      d="M80 114L54 88 30 112"
      stroke="#CECECE"
      strokeWidth={18}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
    <Path d="M32 110l-9 9" stroke="#AEAEAE" strokeWidth={19} strokeLinecap="round" />
    {/* body */}
    <Path d="M104 84c-16-2-34 6-38 20-3 12 3 24 14 24h32z" fill="#CECECE" />
    {/* helmet */}
    <Circle cx={121} cy={96} r={37} fill="#CACACA" />
    <Circle cx={123} cy={96} r={30} fill="#fff" />
    {/* head, rotated so that its top points to the right */}
    <G transform="translate(116.5 98) rotate(68) scale(.42) translate(-100 -92)">{head}</G>
    {/* arm */}
    <Path d="M92 108c-5 8-12 12-22 10" stroke="#fff" strokeWidth={19} strokeLinecap="round" />
    <Path d="M92 108c-5 8-12 12-22 10" stroke="#D1D3D4" strokeWidth={14} strokeLinecap="round" />
    {/* cloud in front of the person, with a white edge that separates them */}
    <Path d={CLOUD} fill="#fff" transform="translate(0 -4)" />
    <Path d={CLOUD} fill="#E6E6E6" />
    <G stroke="#CACACA" strokeWidth={5} strokeLinecap="round" strokeLinejoin="round">
      <Path d="M104 34h12l-12 15h12M128 10h17l-17 21h17" />
    </G>
  </>
);
