const ATOM = '[^\\s<>()[\\]\\\\.,;:@"]+';
const ADDRESS = '\\[\\d{1,3}(?:\\.\\d{1,3}){3}\\]';

export const REGEX = {
  /** The beginning and the digits. The length is a rule of its own, with a message of its own. */
  PHONE: /^09[0-9]*$/,
  EMAIL: new RegExp(`^(?:${ATOM}(?:\\.${ATOM})*|".+")@(?:${ADDRESS}|(?:[a-z0-9-]+\\.)+[a-z]{2,})$`, 'i'),
  /** A web address anywhere in a text. */
  LINK: /[a-z0-9:%._+~#=@-]{1,256}\.(?:xn--)?[a-z0-9-]{2,20}\b(?:[a-z0-9:%_+[\],.~#?&/=@-]*[a-z0-9:%_+\]~#?&/=@-])?/i,
};
