import IconBrandApple from '@tabler/icons-react-native/IconBrandApple';
import IconBrandAppstore from '@tabler/icons-react-native/IconBrandAppstore';
import IconBrandGooglePlay from '@tabler/icons-react-native/IconBrandGooglePlay';
import IconBrandInstagram from '@tabler/icons-react-native/IconBrandInstagram';
import IconBrandLinkedin from '@tabler/icons-react-native/IconBrandLinkedin';
import IconBrandTelegram from '@tabler/icons-react-native/IconBrandTelegram';
import IconBrandTwitter from '@tabler/icons-react-native/IconBrandTwitter';
import type { IconSet } from '../iconTypes';
import { line } from '../tablerIcon';

export const drawings: IconSet<'brands'> = {
  Apple: line(IconBrandApple),
  AppleIos: line(IconBrandAppstore),
  GooglePlay: line(IconBrandGooglePlay),
  Instagram: line(IconBrandInstagram),
  Linkedin: line(IconBrandLinkedin),
  Telegram: line(IconBrandTelegram),
  Twitter: line(IconBrandTwitter),
};
