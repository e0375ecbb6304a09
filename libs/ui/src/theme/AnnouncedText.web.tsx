/** A text that screen readers announce when it changes. In browsers `aria-live` is enough for that. */
export { Text as AnnouncedText } from 'react-native';
