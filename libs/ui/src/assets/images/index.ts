import ASSIST_BACKGROUND from './AssistBackground.png';
import AVATAR from './Avatar.png';
import CHAT_BACKGROUND from './ChatBackground.png';
import CHAT_BACKGROUND_DARK from './ChatBackgroundDark.png';
import CONNECTED_PARTNER from './ConnectedPartner.png';
import DISCOUNT_EMPTY_STATE from './DiscountEmptyState.png';
import BRAND_LOGO from './Logo.png';
import MAN_AVATAR from './ManAvatar.png';
import NO_INTERNET from './NoInternet.png';
import BRAND_TYPO from './Typo.png';
import UNDER_CONSTRUCTION from './UnderConstruction.png';
import UPDATE from './Update.png';

export {
  ASSIST_BACKGROUND,
  AVATAR,
  BRAND_LOGO,
  BRAND_TYPO,
  CHAT_BACKGROUND,
  CHAT_BACKGROUND_DARK,
  CONNECTED_PARTNER,
  DISCOUNT_EMPTY_STATE,
  MAN_AVATAR,
  NO_INTERNET,
  NO_INTERNET as PARTNER_NO_INTERNET,
  UNDER_CONSTRUCTION,
  UNDER_CONSTRUCTION as PARTNER_UNDER_CONSTRUCTION,
  UPDATE,
};
