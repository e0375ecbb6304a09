/*
 * Assigns Tabler's brand logos to the icon names of the group 'brands'. Each entry passes a single
 * component to `createOutlineIcon`, so no logo here has a separate solid drawing.
 */
import IconBrandApple from '@tabler/icons-react-native/IconBrandApple';
import IconBrandAppstore from '@tabler/icons-react-native/IconBrandAppstore';
import IconBrandGooglePlay from '@tabler/icons-react-native/IconBrandGooglePlay';
import IconBrandInstagram from '@tabler/icons-react-native/IconBrandInstagram';
import IconBrandLinkedin from '@tabler/icons-react-native/IconBrandLinkedin';
import IconBrandTelegram from '@tabler/icons-react-native/IconBrandTelegram';
import IconBrandTwitter from '@tabler/icons-react-native/IconBrandTwitter';
import type { IconSet } from '../iconTypes';
import { createOutlineIcon } from '../tablerIcons';

/**
 * `Apple` and `AppleIos` are different pictures: the first is the company's logo, the second the
 * one of the App Store.
 */
export const drawings: IconSet<'brands'> = {
  Apple: createOutlineIcon(IconBrandApple),
  AppleIos: createOutlineIcon(IconBrandAppstore),
  GooglePlay: createOutlineIcon(IconBrandGooglePlay),
  Instagram: createOutlineIcon(IconBrandInstagram),
  Linkedin: createOutlineIcon(IconBrandLinkedin),
  Telegram: createOutlineIcon(IconBrandTelegram),
  Twitter: createOutlineIcon(IconBrandTwitter),
};
