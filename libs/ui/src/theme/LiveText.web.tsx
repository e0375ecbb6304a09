/** A text that is read out when it changes: browsers do that by themselves. */
export { Text as LiveText } from 'react-native';
