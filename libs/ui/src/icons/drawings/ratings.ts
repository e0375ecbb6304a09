import IconAward from '@tabler/icons-react-native/IconAward';
import IconBookmark from '@tabler/icons-react-native/IconBookmark';
import IconBookmarkFilled from '@tabler/icons-react-native/IconBookmarkFilled';
import IconFlag from '@tabler/icons-react-native/IconFlag';
import IconFlagFilled from '@tabler/icons-react-native/IconFlagFilled';
import IconFlagX from '@tabler/icons-react-native/IconFlagX';
import IconHeart from '@tabler/icons-react-native/IconHeart';
import IconHeartFilled from '@tabler/icons-react-native/IconHeartFilled';
import IconStar from '@tabler/icons-react-native/IconStar';
import IconStars from '@tabler/icons-react-native/IconStars';
import IconStarsFilled from '@tabler/icons-react-native/IconStarsFilled';
import IconThumbDown from '@tabler/icons-react-native/IconThumbDown';
import IconThumbUp from '@tabler/icons-react-native/IconThumbUp';
import type { IconSet } from '../iconTypes';
import { createOutlineIcon, createOutlineIconWithFill, createSolidOrOutlineIcon } from '../tablerIcons';

export const drawings: IconSet<'ratings'> = {
  Star: createOutlineIconWithFill(IconStar),
  ThreeStars: createSolidOrOutlineIcon(IconStarsFilled, IconStars),
  ThreeStarsOutlined: createOutlineIcon(IconStars),
  ThumbUp: createOutlineIcon(IconThumbUp),
  ThumbDown: createOutlineIcon(IconThumbDown),
  Heart: createOutlineIcon(IconHeart),
  HeartFilled: createSolidOrOutlineIcon(IconHeartFilled, IconHeart),
  BookmarkBorder: createOutlineIcon(IconBookmark),
  BookmarkFilled: createSolidOrOutlineIcon(IconBookmarkFilled, IconBookmark),
  FlagOutlined: createOutlineIcon(IconFlag),
  FlagFilled: createSolidOrOutlineIcon(IconFlagFilled, IconFlag),
  FlagClear: createOutlineIcon(IconFlagX),
  BestTopic: createOutlineIcon(IconAward),
};
