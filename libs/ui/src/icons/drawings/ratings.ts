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
import { filled, line, solid } from '../tablerIcon';

export const drawings: IconSet<'ratings'> = {
  Star: solid(IconStar),
  ThreeStars: filled(IconStarsFilled, IconStars),
  ThreeStarsOutlined: line(IconStars),
  ThumbUp: line(IconThumbUp),
  ThumbDown: line(IconThumbDown),
  Heart: line(IconHeart),
  HeartFilled: filled(IconHeartFilled, IconHeart),
  BookmarkBorder: line(IconBookmark),
  BookmarkFilled: filled(IconBookmarkFilled, IconBookmark),
  FlagOutlined: line(IconFlag),
  FlagFilled: filled(IconFlagFilled, IconFlag),
  FlagClear: line(IconFlagX),
  BestTopic: line(IconAward),
};
