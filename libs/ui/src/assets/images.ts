import ASSIST_BACKGROUND from './images/AssistBackground.png';
import AVATAR from './images/Avatar.png';
import CHAT_BACKGROUND from './images/ChatBackground.png';
import CHAT_BACKGROUND_DARK from './images/ChatBackgroundDark.png';
import CONNECTED_PARTNER from './images/ConnectedPartner.png';
import DISCOUNT_EMPTY_STATE from './images/DiscountEmptyState.png';
import BRAND_LOGO from './images/Logo.png';
import MAN_AVATAR from './images/ManAvatar.png';
import NO_INTERNET from './images/NoInternet.png';
import BRAND_TYPO from './images/Typo.png';
import UNDER_CONSTRUCTION from './images/UnderConstruction.png';
import UPDATE from './images/Update.png';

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
