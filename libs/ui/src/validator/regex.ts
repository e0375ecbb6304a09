const EMAIL_NAME_PART = '[^\\s<>()[\\]\\\\.,;:@"]+';
const IP_ADDRESS = '\\[\\d{1,3}(?:\\.\\d{1,3}){3}\\]';

export const REGEX = {
  /** Doesn't check the length, because `Validator.phone` has a separate message for a wrong length. */
  PHONE: /^09[0-9]*$/,
  EMAIL: new RegExp(
    `^(?:${EMAIL_NAME_PART}(?:\\.${EMAIL_NAME_PART})*|".+")@(?:${IP_ADDRESS}|(?:[a-z0-9-]+\\.)+[a-z]{2,})$`,
    'i',
  ),
  /** Finds a URL anywhere in a text. The URL may have no "https://". */
  LINK: /[a-z0-9:%._+~#=@-]{1,256}\.(?:xn--)?[a-z0-9-]{2,20}\b(?:[a-z0-9:%_+[\],.~#?&/=@-]*[a-z0-9:%_+\]~#?&/=@-])?/i,
};
